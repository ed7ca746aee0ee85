using System.Diagnostics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Pivran.Engine;

/// <summary>The sound device, fed by the mixer for as long as this is held. One that is missing or lost is looked for again.</summary>
public sealed class Speakers : IDisposable
{
    const float SecondsBetweenLooks = 3;

    /// <summary>
    /// So much is mixed ahead: 46 ms. With half of that, SDL's own choice, a voice has gaps while other programs keep all cores busy.
    /// </summary>
    const string FramesAhead = "2048";

    /// <summary>A device that was silent for longer than this has been changed, or the computer was too busy.</summary>
    static readonly TimeSpan longestGap = TimeSpan.FromSeconds(0.5);

    static long askedAt;

    readonly CancellationTokenSource closing = new();
    unsafe SDL_AudioStream* stream;

    static Speakers() => Runtime.OnReset(() => MayBeLost = false);

    Speakers()
    { }

    /// <summary>
    /// A device was pulled out, or its sound server has died: SDL goes on in silence then, and only sometimes finds another.
    /// </summary>
    internal static bool MayBeLost { get; set; }

    /// <summary>Without a device this says so in the log: the program runs on in silence until there is one.</summary>
    public static Speakers Open()
    {
        SilenceAlsaMessages();
        var speakers = new Speakers();
        if (!speakers.Connect()) Log.Warning($"No sound device was found, so everything is silent: {SDL3.SDL_GetError()}");
        speakers.StayConnected().Forget();
        return speakers;
    }

    public void Dispose()
    {
        closing.Cancel();
        Disconnect();
    }

    async Task StayConnected()
    {
        while (true)
        {
            await Wait.RealSeconds(SecondsBetweenLooks, closing.Token);
            if ((Mixer.IsRunning && !MayBeLost) || Microphone.IsRecording) continue;
            Disconnect();
            if (Connect()) Log.Info("A sound device was found.");
        }
    }

    /// <summary>A sound server that was started after SDL's audio part, or anew, is found only if that part starts anew too.</summary>
    unsafe bool Connect()
    {
        while (SDL3.SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) != 0) SDL3.SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        SDL3.SDL_SetHint(SDL3.SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, FramesAhead);
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0)
            : null;
        MayBeLost = false;
        if (stream is null) return false;
        Mixer.IsRunning = true;
        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return true;
    }

    unsafe void Disconnect()
    {
        Mixer.IsRunning = false;
        SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
    }

    /// <summary>Linux's sound library prints eight lines on the terminal about a missing device; the log says it in one.</summary>
    static unsafe void SilenceAlsaMessages()
    {
        if (!OperatingSystem.IsLinux() || !NativeLibrary.TryLoad("libasound.so.2", out var alsa)) return;
        var setHandler = (delegate* unmanaged[Cdecl]<delegate* unmanaged[Cdecl]<void>, int>)
            NativeLibrary.GetExport(alsa, "snd_lib_error_set_handler");
        setHandler(&Ignore);

        [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
        static void Ignore()
        { }
    }

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static unsafe void Feed(nint unused, SDL_AudioStream* stream, int bytesNeeded, int bytesInAll)
    {
        const int Chunk = 512;
        if (Stopwatch.GetElapsedTime(askedAt) > longestGap) Mixer.CatchUp();
        askedAt = Stopwatch.GetTimestamp();
        var samples = stackalloc float[Chunk];
        for (; bytesNeeded > 0; bytesNeeded -= Chunk * sizeof(float))
        {
            Mixer.Mix(new Span<float>(samples, Chunk));
            SDL3.SDL_PutAudioStreamData(stream, (nint)samples, Chunk * sizeof(float));
        }
    }
}

using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;

namespace Pivran.Engine;

/// <summary>The sound device, fed by the mixer for as long as this is held.</summary>
public sealed unsafe class Speakers : IDisposable
{
    readonly SDL_AudioStream* stream;

    Speakers(SDL_AudioStream* stream) => this.stream = stream;

    /// <summary>Without a device this says so in the log and gives nothing: the program runs on in silence.</summary>
    public static Speakers? Open()
    {
        SilenceAlsaMessages();
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        var stream = SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)
            ? SDL3.SDL_OpenAudioDeviceStream(SDL3.SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK, &format, &Feed, 0)
            : null;
        if (stream is null)
        {
            Log.Warning($"No sound device was found, so everything is silent: {SDL3.SDL_GetError()}");
            return null;
        }

        Mixer.IsRunning = true;
        SDL3.SDL_ResumeAudioStreamDevice(stream);
        return new Speakers(stream);
    }

    public void Dispose()
    {
        Mixer.IsRunning = false;
        SDL3.SDL_DestroyAudioStream(stream);
    }

    /// <summary>Linux's sound library prints eight lines on the terminal about a missing device; the log says it in one.</summary>
    static void SilenceAlsaMessages()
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
    static void Feed(nint unused, SDL_AudioStream* stream, int bytesNeeded, int bytesInAll)
    {
        const int Chunk = 512;
        var samples = stackalloc float[Chunk];
        for (; bytesNeeded > 0; bytesNeeded -= Chunk * sizeof(float))
        {
            Mixer.Mix(new Span<float>(samples, Chunk));
            SDL3.SDL_PutAudioStreamData(stream, (nint)samples, Chunk * sizeof(float));
        }
    }
}

using SDL;

namespace Pivran.Engine;

/// <summary>The recording devices of the machine.</summary>
sealed unsafe class DeviceMicrophone : IMicrophoneInput
{
    const string SystemChoice = "Default microphone";

    SDL_AudioStream* stream;

    /// <summary>The one chosen in the system's settings comes last, which is the one that the module takes.</summary>
    public IReadOnlyList<string> Devices => List() is [_, ..] all ? [.. all.Select(device => device.Name), SystemChoice] : [];

    public bool Open(string? device, int rate)
    {
        var chosen = List()
            .FirstOrDefault(known => known.Name == device, (Id: SDL3.SDL_AUDIO_DEVICE_DEFAULT_RECORDING, Name: ""));
        var format = new SDL_AudioSpec { format = SDL3.SDL_AUDIO_F32, channels = 1, freq = rate };
        stream = SDL3.SDL_OpenAudioDeviceStream(chosen.Id, &format, null, 0);
        if (stream is not null && SDL3.SDL_ResumeAudioStreamDevice(stream)) return true;
        Log.Warning($"The microphone cannot be opened: {SDL3.SDL_GetError()}");
        Close();
        return false;
    }

    public int Read(Span<float> into)
    {
        fixed (float* samples = into)
            return Math.Max(SDL3.SDL_GetAudioStreamData(stream, (nint)samples, into.Length * sizeof(float)), 0) / sizeof(float);
    }

    public void Close()
    {
        SDL3.SDL_DestroyAudioStream(stream);
        stream = null;
    }

    static List<(SDL_AudioDeviceID Id, string Name)> List()
    {
        List<(SDL_AudioDeviceID, string)> devices = [];
        if (SDL3.SDL_WasInit(SDL_InitFlags.SDL_INIT_AUDIO) == 0 && !SDL3.SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO))
            return devices;
        using var ids = SDL3.SDL_GetAudioRecordingDevices();
        for (var i = 0; i < ids?.Count; i++) devices.Add((ids[i], SDL3.SDL_GetAudioDeviceName(ids[i]) ?? ""));
        return devices;
    }
}

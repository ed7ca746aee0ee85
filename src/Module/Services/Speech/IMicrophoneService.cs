namespace Pivran.Support.MicrophoneService;

/// <summary>Records into a looping clip. The permission to record is the caller's to ask.</summary>
public interface IMicrophoneService
{
    AudioClip? CurrentClip { get; }

    /// <summary>Empty when there is no microphone.</summary>
    string GetDefaultDeviceName();

    bool StartRecording(string? deviceName, int durationSeconds, int frequency);

    void Stop(string deviceName);

    /// <summary>Where in the clip the next sample will be written; 0 unless that device records.</summary>
    int GetPosition(string deviceName);
}

namespace Pivran.Engine;

/// <summary>Records into a clip that wraps round: readers follow <see cref="Position"/> through it.</summary>
public static class Microphone
{
    public const int DefaultRate = 16000;

    static AudioClip? capture;
    static int position;

    static Microphone() => Runtime.OnReset(() =>
    {
        Stop();
        Input = new DeviceMicrophone();
    });

    public static IMicrophoneInput Input { get; set; } = new DeviceMicrophone();
    public static IReadOnlyList<string> Devices => Input.Devices;
    public static bool IsRecording => capture is not null;

    /// <summary>The name under which the running recording was started.</summary>
    public static string? DeviceInUse { get; private set; }

    /// <summary>Where the next sample will be written; 0 when nothing is being recorded.</summary>
    public static int Position
    {
        get
        {
            if (capture is null) return 0;

            // At most one round, or a reader could not tell how far the position has gone.
            var room = capture.Frames - 1;
            while (room > 0
                && Input.Read(capture.Samples.AsSpan(position, Math.Min(room, capture.Frames - position))) is > 0 and var count)
            {
                position = (position + count) % capture.Frames;
                room -= count;
            }

            return position;
        }
    }

    /// <summary>The clip that is being filled, or nothing when there is no microphone or it cannot be opened.</summary>
    public static AudioClip? Start(int seconds, int rate = DefaultRate, string? device = null)
    {
        ArgumentOutOfRangeException.ThrowIfNegativeOrZero(seconds);
        Stop();
        DeviceInUse = device;
        if (Devices.Count > 0 && Input.Open(device, rate))
            return capture = new AudioClip("Microphone", new float[seconds * rate], rate);
        Log.Error("There is no microphone to record with.");
        return null;
    }

    public static void Stop()
    {
        if (capture is not null) Input.Close();
        capture = null;
        position = 0;
    }
}

namespace Pivran.Engine;

/// <summary>Where the microphone's samples come from: the machine's devices, or a recording in a test.</summary>
public interface IMicrophoneInput
{
    IReadOnlyList<string> Devices { get; }

    /// <summary>Begins to hear one channel at that rate, on the named device or the default one.</summary>
    bool Open(string? device, int rate);

    /// <summary>Takes samples that have arrived and says how many.</summary>
    int Read(Span<float> into);

    void Close();
}

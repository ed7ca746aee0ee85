namespace Pivran.Engine;

/// <summary>The one object that hears: whoever records the program takes the sound from here.</summary>
public sealed class AudioListener : Component
{
    /// <summary>
    /// Everything that goes to the speakers, as stereo at <see cref="Mixer.Rate"/>, on the device's thread.
    /// Without a device it comes all the same, in every frame.
    /// </summary>
    public event Action<ReadOnlySpan<float>>? Heard;

    protected override void OnEnable() => Mixer.Mixed += Hear;

    protected override void OnDisable()
    {
        Mixer.Mixed -= Hear;
        Mixer.StopMixingByClock();
    }

    protected override void OnFrame()
    {
        if (Heard is null || Mixer.IsRunning) Mixer.StopMixingByClock();
        else Mixer.MixByClock();
    }

    void Hear(ReadOnlySpan<float> stereo) => Heard?.Invoke(stereo);
}

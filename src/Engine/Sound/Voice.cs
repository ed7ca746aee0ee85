namespace Pivran.Engine;

/// <summary>
/// One playing of one clip. Whether it still sounds is judged by the clock, not by the device,
/// so the program behaves alike with speakers, without them and in tests.
/// </summary>
sealed class Voice(AudioSource source, AudioClip clip, float gain, bool isOneShot, float from = 0)
{
    double beganAt = Clock.RealTime - from, pausedAt;
    double cursor = (double)from * clip.Rate;

    public AudioClip Clip => clip;
    public bool IsOneShot => isOneShot;
    public bool IsPaused { get; private set; }
    public bool IsStopped { get; set; }
    public double Time => (IsPaused ? pausedAt : Clock.RealTime) - beganAt;
    public bool IsOver => IsStopped || (!Loops && Time >= clip.Length);

    bool Loops => !isOneShot && source.Loop;

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        if (paused) pausedAt = Clock.RealTime;
        else beganAt += Clock.RealTime - pausedAt;
        IsPaused = paused;
    }

    /// <summary>Adds its next samples to a stereo buffer, on the device's thread. False when it has nothing more to add.</summary>
    public bool AddTo(Span<float> stereo)
    {
        if (IsStopped || clip.Frames == 0) return false;
        if (IsPaused || !clip.IsDecoded) return true;

        var volume = source.Mute ? 0 : source.Volume * gain;
        var stride = (double)clip.Rate / Mixer.Rate;
        for (var i = 0; i < stereo.Length; i += 2, cursor += stride)
        {
            if (cursor >= clip.Frames && !Loops) return false;
            if (cursor >= clip.Frames) cursor %= clip.Frames;
            var left = SampleAtCursor(0);
            stereo[i] += volume * left;
            stereo[i + 1] += volume * (clip.Channels > 1 ? SampleAtCursor(1) : left);
        }

        return true;
    }

    // A cubic through four neighbours: straight lines between samples make voices sound metallic.
    float SampleAtCursor(int channel)
    {
        var frame = (int)cursor;
        var t = (float)(cursor - frame);
        var (a, b, c, d) = (At(frame - 1), At(frame), At(frame + 1), At(frame + 2));
        return b + 0.5f * t * (c - a + t * (2 * a - 5 * b + 4 * c - d + t * (3 * (b - c) + d - a)));

        float At(int index) => clip.Samples[Math.Clamp(index, 0, clip.Frames - 1) * clip.Channels + channel];
    }
}

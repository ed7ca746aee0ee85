namespace Pivran.Engine;

/// <summary>
/// One playing of one clip. Whether it still sounds is judged by the clock, not by the device,
/// so the program behaves alike with speakers, without them and in tests.
/// </summary>
sealed class Voice(AudioSource source, AudioClip clip, float gain, bool isOneShot, float from = 0)
{
    /// <summary>A level takes 5 ms from silence to full: any quicker is heard as a click.</summary>
    public const float Glide = 1 / (0.005f * Mixer.Rate);

    /// <summary>Ducking: the levels of music and effects while somebody speaks.</summary>
    const float MusicUnderSpeech = 0.5f, EffectUnderSpeech = 0.1f;

    /// <summary>Ducking is complete within the 40 ms of silence with which a recording of speech begins, and ends slowly.</summary>
    const float DuckingGlide = 1 / (0.03f * Mixer.Rate), ReturnGlide = 1 / (0.5f * Mixer.Rate);

    /// <summary>In clip frames: behind the last word, a recording has a little silence.</summary>
    readonly double speechEnd = clip.Speech is { Words: [.., var last] } ? last.End / 1000.0 * clip.Rate : 0;

    double beganAt = Clock.RealTime - from, pausedAt;
    double cursor = (double)from * clip.Rate;

    // A clip's own start needs no fade, and its attack would suffer from one.
    float? level = from > 0 ? 0 : null;

    /// <summary>The share of the volume that ducking leaves. A clip that begins under speech is ducked from its start.</summary>
    float? ducked;

    public AudioClip Clip => clip;
    public bool IsOneShot => isOneShot;
    public bool IsPaused { get; private set; }
    public bool IsStopped { get; set; }
    public double Time => (IsPaused ? pausedAt : Clock.RealTime) - beganAt;
    public bool IsOver => IsStopped || (!Loops && Time >= clip.Length);

    /// <summary>Game time, which ends one-shots, can be a frame ahead of the clock, and the device lags behind both.</summary>
    public bool IsRingingOut => isOneShot && !IsPaused && Time >= clip.Length - Clock.LongestFrame;

    /// <summary>A word of it is sounding, or will within moments. Asked on the device's thread.</summary>
    public bool IsSpeaking =>
        cursor < speechEnd && clip.IsDecoded && !IsStopped && !IsPaused && !source.Mute && source.Volume * gain > 0;

    /// <summary>The seconds until its last word is over.</summary>
    public float SpeechLeft => IsOver || IsPaused ? 0 : (float)Math.Max(speechEnd / clip.Rate - Time, 0);

    bool Loops => !isOneShot && source.Loop;

    public void SetPaused(bool paused)
    {
        if (paused == IsPaused) return;
        if (paused) pausedAt = Clock.RealTime;
        else beganAt += Clock.RealTime - pausedAt;
        IsPaused = paused;
    }

    /// <summary>Skips what has gone by while nobody asked for samples.</summary>
    public void CatchUp()
    {
        cursor = Time * clip.Rate;
        level = 0;
    }

    /// <summary>Adds its next samples to a stereo buffer, on the device's thread. False when it has no more.</summary>
    /// <param name="isSpeaking">Somebody speaks, perhaps this voice itself.</param>
    public bool AddTo(Span<float> stereo, bool isSpeaking)
    {
        if (clip.Frames == 0) return false;
        if (!clip.IsDecoded) return !IsStopped;

        var halts = IsStopped || IsPaused;
        var wanted = halts || source.Mute ? 0 : source.Volume * gain;
        var volume = level ?? wanted;
        var duckedTo = !isSpeaking || speechEnd > 0 ? 1 : source.IsMusic ? MusicUnderSpeech : EffectUnderSpeech;
        var share = ducked ?? duckedTo;
        var stride = (double)clip.Rate / Mixer.Rate;
        for (var i = 0; i < stereo.Length && !(halts && volume == 0); i += 2, cursor += stride)
        {
            if (cursor >= clip.Frames && !Loops) return false;
            if (cursor >= clip.Frames) cursor %= clip.Frames;
            volume = Math.Clamp(wanted, volume - Glide, volume + Glide);
            share = Math.Clamp(duckedTo, share - DuckingGlide, share + ReturnGlide);
            var left = SampleAtCursor(0);
            stereo[i] += volume * share * left;
            stereo[i + 1] += volume * share * (clip.Channels > 1 ? SampleAtCursor(1) : left);
        }

        level = volume;
        ducked = share;
        return !IsStopped || volume != 0;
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

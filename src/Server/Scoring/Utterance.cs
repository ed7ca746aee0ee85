namespace Pivran.Server;

/// <summary>The frames from <paramref name="Start"/> to just before <paramref name="End"/>.</summary>
readonly record struct FrameRange(int Start, int End)
{
    public int Length => End - Start;

    public IEnumerable<int> Frames => Enumerable.Range(Start, Length);

    public bool Contains(int frame) => frame >= Start && frame < End;
}

/// <summary>The frames that are scored: speech, with a little of the room around it.</summary>
/// <param name="Frames">Where each frame stands in the recording.</param>
/// <param name="Noise">The spectrum of the room.</param>
sealed record Excerpt(int[] Frames, float[][] Spectra, bool[] IsSpeech, float[] Noise)
{
    public IEnumerable<int> SpeechFrames => Enumerable.Range(0, Spectra.Length).Where(frame => IsSpeech[frame]);
}

/// <summary>The speech in a recording, told apart from the room.</summary>
sealed class Utterance
{
    // In decibels: speech stands out of the room, is not far below its own peak, and is more than the microphone's own hiss.
    const float Barely = 2.5f, Clearly = 6, VowelFlicker = 1.5f, BelowPeak = 35, Faintest = -38;

    // In frames: a stop consonant's silence is shorter than a gap, and a vowel longer than a click.
    const int Gap = 20, Pause = 50, ShortestVowel = 5;

    /// <summary>The frames kept on either side of speech, where a faint "f" or "t" may lie.</summary>
    const int Margin = 15;

    readonly Spectrogram sound;
    readonly float[] noise;

    /// <summary>The stretches that hold speech.</summary>
    readonly List<FrameRange> bursts;

    Utterance(Spectrogram sound, float[] noise, List<FrameRange> bursts)
    {
        this.sound = sound;
        this.noise = noise;
        this.bursts = bursts;
    }

    public float Seconds => (float)(bursts[^1].End - bursts[0].Start) / Spectrogram.FramesPerSecond;

    public float SecondsOfSilenceSince => (float)(sound.Levels.Count - bursts[^1].End) / Spectrogram.FramesPerSecond;

    /// <summary>Nothing when there is only silence, noise or a tone.</summary>
    /// <param name="needsVoice">False lets a sound without a vowel count, as that of "s" must.</param>
    public static Utterance? In(Spectrogram sound, bool needsVoice = true)
    {
        var levels = sound.Levels;
        if (levels.Count < Gap)
            return null;

        var quiet = Enumerable.Range(0, levels.Count).OrderBy(frame => levels[frame])
            .ToArray()[(levels.Count / 10)..(levels.Count / 5)];
        float[] noise = [.. sound.Spectra[0].Select((_, bin) => quiet.Average(frame => sound.Spectra[frame][bin]))];
        var room = quiet.Average(frame => levels[frame]);
        var roomsVowels = quiet.Average(frame => sound.VowelLevels[frame]);

        bool StandsOut(int frame) =>
            Math.Max(levels[frame] - room, sound.VowelLevels[frame] - roomsVowels - VowelFlicker) > Barely;
        bool IsLoud(int frame) => levels[frame] > Math.Max(room + Clearly, Faintest);
        bool IsVowel(int frame) => levels[frame] > Faintest
            && sound.VowelLevels[frame] > Math.Max(roomsVowels + Clearly, levels[frame] - BelowPeak)
            && sound.IsVoiced(frame);

        var bursts = (
            from run in Runs(new(0, levels.Count), StandsOut)
            let faint = run.Frames.Max(frame => levels[frame]) - BelowPeak
            from burst in Runs(run, frame => StandsOut(frame) && levels[frame] > faint)
            where burst.Frames.Where(needsVoice ? IsVowel : IsLoud).Skip(ShortestVowel - 1).Any()
            where !Tone.Fills(burst, sound, noise) && !sound.KeepsExactPitch(burst)
            select burst).ToList();
        return bursts.Count > 0 ? new(sound, noise, bursts) : null;
    }

    /// <summary>All the speech, with the pauses shortened.</summary>
    public Excerpt Whole => Cut(bursts);

    /// <summary>The whole, and what stands between long pauses: a child clears her throat, or tries again.</summary>
    public IEnumerable<Excerpt> Attempts(int most)
    {
        List<List<FrameRange>> phrases = [];
        foreach (var burst in bursts)
        {
            if (phrases.Count == 0 || burst.Start - phrases[^1][^1].End >= Pause)
                phrases.Add([]);
            phrases[^1].Add(burst);
        }
        return phrases.Count == 1
            ? [Whole]
            : phrases.OrderByDescending(phrase => phrase.Sum(burst => burst.Length)).Take(most - 1).Select(Cut).Prepend(Whole);
    }

    Excerpt Cut(List<FrameRange> chosen)
    {
        var frames = chosen
            .SelectMany(burst => new FrameRange(Math.Max(burst.Start - Margin, 0), burst.End + Margin).Frames)
            .Where(frame => frame < sound.Spectra.Count)
            .Distinct().ToArray();
        return new(
            frames,
            Array.ConvertAll(frames, frame => sound.Spectra[frame]),
            Array.ConvertAll(frames, frame => chosen.Exists(burst => burst.Contains(frame))),
            noise);
    }

    /// <summary>Joins loud frames across short gaps. A single loud frame is only the flicker of the room's noise.</summary>
    static List<FrameRange> Runs(FrameRange within, Func<int, bool> isLoud)
    {
        List<FrameRange> runs = [];
        for (var frame = within.Start; frame + 1 < within.End; frame++)
        {
            if (!isLoud(frame) || !isLoud(frame + 1))
                continue;

            if (runs.Count > 0 && frame - runs[^1].End < Gap)
                runs[^1] = runs[^1] with { End = frame + 2 };
            else
                runs.Add(new(frame, frame + 2));
        }
        return runs;
    }
}

namespace Pivran.Server;

/// <summary>The speech in a recording, told apart from the room.</summary>
sealed class Utterance
{
    // In decibels: speech stands out of the room, is not far below its own peak, and is more than the microphone's own hiss.
    public const float BelowPeak = 35;
    const float AboveRoom = 2.5f, ClearlyAboveRoom = 7, Faintest = -35;

    // In frames: a stop consonant's silence is shorter than a gap, and a vowel longer than a click or the button's own blip.
    const int Gap = 20, Pause = 50, ShortestVowel = 8;

    readonly Spectrogram sound;
    readonly float[] noise;

    Utterance(Spectrogram sound, float[] noise, List<(int Start, int End)> bursts) =>
        (this.sound, this.noise, Bursts) = (sound, noise, bursts);

    /// <summary>The stretches of frames that hold speech.</summary>
    public List<(int Start, int End)> Bursts { get; }

    public float Seconds => (float)(Bursts[^1].End - Bursts[0].Start) / Spectrogram.FramesPerSecond;

    public float SecondsOfSilenceSince => (float)(sound.Levels.Count - Bursts[^1].End) / Spectrogram.FramesPerSecond;

    /// <summary>Nothing when there is only silence or noise.</summary>
    public static Utterance? In(Spectrogram sound)
    {
        var levels = sound.Levels;
        var quietestFirst = Enumerable.Range(0, levels.Count).OrderBy(frame => levels[frame]).ToArray();
        if (quietestFirst.Length < Gap)
            return null;

        var quiet = quietestFirst[(levels.Count / 10)..(levels.Count / 5)];
        var room = quiet.Average(frame => levels[frame]);
        var clear = Math.Max(room + ClearlyAboveRoom, Faintest);
        var bursts = Runs(levels, (0, levels.Count), room + AboveRoom)
            .SelectMany(run => Runs(levels, run, Math.Max(room + AboveRoom, levels[run.Start..run.End].Max() - BelowPeak)))
            .Where(run => Enumerable.Range(run.Start, run.End - run.Start)
                .Where(frame => levels[frame] > clear && sound.IsVoiced(frame)).Skip(ShortestVowel - 1).Any())
            .ToList();
        float[] noise = [.. sound.Spectra[0].Select((_, bin) => quiet.Average(frame => sound.Spectra[frame][bin]))];
        return bursts.Count > 0 ? new(sound, noise, bursts) : null;
    }

    /// <summary>The whole, and what stands between long pauses: a child clears her throat, or tries again.</summary>
    public IEnumerable<Utterance> Attempts(int most)
    {
        List<List<(int Start, int End)>> phrases = [];
        foreach (var burst in Bursts)
        {
            if (phrases.Count == 0 || burst.Start - phrases[^1][^1].End >= Pause)
                phrases.Add([]);
            phrases[^1].Add(burst);
        }
        return phrases.Count == 1
            ? [this]
            : phrases.OrderByDescending(phrase => phrase.Sum(burst => burst.End - burst.Start)).Take(most - 1)
                .Select(phrase => new Utterance(sound, noise, phrase)).Prepend(this);
    }

    /// <summary>Without the gaps.</summary>
    public Frame[] Frames(float stretch) =>
        Cepstra.Of([.. Bursts.SelectMany(burst => sound.Spectra[burst.Start..burst.End])], sound.HertzPerBin, noise, stretch);

    /// <summary>Single loud frames are the room's own unrest.</summary>
    static List<(int Start, int End)> Runs(List<float> levels, (int Start, int End) within, float threshold)
    {
        List<(int Start, int End)> runs = [];
        for (var frame = within.Start; frame + 1 < within.End; frame++)
        {
            if (levels[frame] < threshold || levels[frame + 1] < threshold)
                continue;

            if (runs.Count > 0 && frame - runs[^1].End < Gap)
                runs[^1] = (runs[^1].Start, frame + 2);
            else
                runs.Add((frame, frame + 2));
        }
        return runs;
    }
}

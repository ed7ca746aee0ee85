namespace Pivran.Server;

/// <summary>The speech in a recording, told apart from the room.</summary>
sealed class Utterance
{
    // In decibels: speech stands out of the room, is not far below its own peak, and is more than the microphone's own hiss.
    public const float BelowPeak = 35;
    const float Barely = 2.5f, Clearly = 6, VowelFlicker = 1.5f, Faintest = -35;

    // In frames: a stop consonant's silence is shorter than a gap, and a vowel longer than a click.
    const int Gap = 20, Pause = 50, ShortestVowel = 5;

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
        var (room, roomsVowels) = (quiet.Average(frame => levels[frame]), quiet.Average(frame => sound.VowelLevels[frame]));
        float AboveRoom(int frame) => Math.Max(levels[frame] - room, sound.VowelLevels[frame] - roomsVowels - VowelFlicker);
        bool IsVowel(int frame) => levels[frame] > Faintest
            && sound.VowelLevels[frame] > Math.Max(roomsVowels + Clearly, levels[frame] - BelowPeak) && sound.IsVoiced(frame);

        var bursts = (
            from run in Runs((0, levels.Count), frame => AboveRoom(frame) > Barely)
            let faint = levels[run.Start..run.End].Max() - BelowPeak
            from burst in Runs(run, frame => AboveRoom(frame) > Barely && levels[frame] > faint)
            where Enumerable.Range(burst.Start, burst.End - burst.Start).Where(IsVowel).Skip(ShortestVowel - 1).Any()
            select burst).ToList();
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
    static List<(int Start, int End)> Runs((int Start, int End) within, Func<int, bool> isLoud)
    {
        List<(int Start, int End)> runs = [];
        for (var frame = within.Start; frame + 1 < within.End; frame++)
        {
            if (!isLoud(frame) || !isLoud(frame + 1))
                continue;

            if (runs.Count > 0 && frame - runs[^1].End < Gap)
                runs[^1] = (runs[^1].Start, frame + 2);
            else
                runs.Add((frame, frame + 2));
        }
        return runs;
    }
}

namespace Pivran.Narrator;

/// <summary>What the model said.</summary>
/// <param name="Times">The second in which each character begins: those of the words' phones, with a blank between two words.</param>
sealed record Speech(float[] Samples, double[] Times)
{
    /// <summary>The model's times come this many seconds after the sound.</summary>
    const double Late = 0.07;

    /// <summary>Below this share of the loudest power (-52 dB), nothing is heard.</summary>
    const double Silence = 1 / 160000.0;

    /// <summary>In seconds.</summary>
    public double Length => (double)Samples.Length / Signal.Rate;

    /// <summary>What follows the sentence that ends before that character. It begins after the quietest moment of the pause.</summary>
    public Speech AfterPause(int character)
    {
        var powers = Signal.Powers(Samples);
        var (pause, first) = (StepOf(Times[character - 2]), StepOf(Times[character]));
        var quietest = pause + Array.IndexOf(powers[pause..first], powers[pause..first].Min());
        var floor = powers[quietest..].Max() * Silence;

        var start = (Array.FindIndex(powers, quietest, power => power > floor) - 1) * Signal.Step;
        var end = (Array.FindLastIndex(powers, power => power > floor) + 3) * Signal.Step;
        var begin = Late + (double)start / Signal.Rate;
        return new(Samples[start..Math.Min(end, Samples.Length)], Array.ConvertAll(Times[character..], time => time - begin));

        static int StepOf(double time) => (int)Math.Round(time * Signal.Rate / Signal.Step);
    }

    public Speech PlayedFaster(double factor) => factor == 1 ? this
        : new(Resampler.Resample(Samples, factor), Array.ConvertAll(Times, time => time / factor));

    /// <summary>Each word with its start and end. A word lasts until the next one begins, except before a pause.</summary>
    public (string Word, double Start, double End)[] TimesOf(IReadOnlyList<SpokenWord> words)
    {
        var times = new (string, double, double)[words.Count];
        var first = 0;
        for (var at = 0; at < words.Count; at++)
        {
            var word = words[at];
            var last = first + word.Phones.Length;
            var next = last + word.End.Length + 1;
            var isLast = at == words.Count - 1;
            times[at] = (word.Text, at == 0 ? 0 : Within(Times[first]), isLast ? Length : Within(Times[word.End == "" ? next : last]));
            first = next;
        }
        return times;
    }

    /// <summary>Where each phone of the first word begins, in samples, and where the last one ends.</summary>
    public double[] PhonesOf(IReadOnlyList<SpokenWord> words)
    {
        // The mark of a stress belongs to the vowel after it.
        var phones = words[0].Phones;
        var starts = Enumerable.Range(1, phones.Length - 1).Where(at => !Phone.IsStress(phones[at - 1]));
        var end = words.Count == 1 ? Length : Times[phones.Length];
        return [0, .. starts.Select(at => Times[at]).Append(end).Select(time => time * Signal.Rate)];
    }

    double Within(double time) => Math.Clamp(time, 0, Length);
}

namespace Pivran.Narrator;

/// <summary>What the model said.</summary>
/// <param name="Times">The second in which each character begins: those of the words' phones, with a blank between two words.</param>
sealed record Speech(float[] Samples, double[] Times)
{
    /// <summary>In seconds.</summary>
    public double Length => (double)Samples.Length / Narrator.Samples.Rate;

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

    /// <summary>Where each phone of the first word begins, in samples, and where the speech ends.</summary>
    public double[] PhonesOf(SpokenWord word)
    {
        // The mark of a stress belongs to the vowel after it.
        var starts = Enumerable.Range(1, word.Phones.Length - 1)
            .Where(at => !Phone.IsStress(word.Phones[at - 1]) )
            .Select(at => Times[at] * Narrator.Samples.Rate);
        return [0, .. starts, Samples.Length];
    }

    double Within(double time) => Math.Clamp(time, 0, Length);
}

/// <summary>A text from which words are left out, each of them once.</summary>
public sealed class GappedText
{
    readonly string text;
    readonly List<Gap> gaps = [];

    /// <summary>
    /// Each word takes the first place that is still free, ignoring case: as a whole word if it can ("ant" in "I want an ant"),
    /// else inside another. One that finds no place gets no gap.
    /// </summary>
    public GappedText(string text, IEnumerable<string> words)
    {
        this.text = text;
        foreach (var (index, word) in words.Index())
        {
            var places = Enumerable.Range(0, word.Length == 0 ? 0 : text.Length)
                .Where(first => text.AsSpan(first).StartsWith(word, StringComparison.OrdinalIgnoreCase))
                .Select(first => new Gap(index, first, word.Length));
            if (places.Where(IsFree).OrderByDescending(IsWholeWord).FirstOrDefault() is { } gap) gaps.Add(gap);
        }

        gaps.Sort((one, other) => one.First - other.First);
    }

    /// <summary>In reading order.</summary>
    public IReadOnlyList<Gap> Gaps => gaps;

    /// <summary>The text with a placeholder, which may hold tags, in place of each word.</summary>
    public string With(string placeholder) =>
        Enumerable.Reverse(gaps).Aggregate(text, (rest, gap) => rest[..gap.First] + placeholder + rest[gap.End..]);

    /// <summary>Where the gaps lie in a label that shows <see cref="With"/> of a placeholder of that many characters.</summary>
    public List<Rect> BoxesIn(Text label, int placeholderLength) =>
    [
        .. gaps.Select((gap, index) => label.BoxOf(
            gap.First + gaps.Take(index).Sum(earlier => placeholderLength - earlier.Length), placeholderLength)),
    ];

    /// <summary>How many line feeds come before it.</summary>
    public int LineOf(Gap gap) => text.AsSpan(0, gap.First).Count('\n');

    public bool IsWholeWord(Gap place) =>
        !char.IsLetter(text.ElementAtOrDefault(place.First - 1)) && !char.IsLetter(text.ElementAtOrDefault(place.End));

    bool IsFree(Gap place) => gaps.TrueForAll(gap => gap.End <= place.First || place.End <= gap.First);

    /// <param name="Word">The index of the word among those that were given.</param>
    /// <param name="First">Where it began in the text.</param>
    public sealed record Gap(int Word, int First, int Length)
    {
        public int End => First + Length;
    }
}

namespace Pivran.Manager.Story.Shared;

/// <summary>Finds a phrase in a laid-out text.</summary>
public static class VelloxPhraseUtility
{
    /// <summary>
    /// The first and the last character of the phrase's first occurrence. Whole words count, letter case does not.
    /// </summary>
    public static (int First, int Last, bool Found) FindPhraseCharacterRange(string? phrase, IReadOnlyList<TextWord> words)
    {
        var pieces = string.IsNullOrWhiteSpace(phrase) ? [] : phrase.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        for (var start = 0; pieces.Length > 0 && start + pieces.Length <= words.Count; start++)
        {
            var here = words.Skip(start).Take(pieces.Length).Select(word => word.Value);
            if (here.SequenceEqual(pieces, StringComparer.OrdinalIgnoreCase))
                return (words[start].First, words[start + pieces.Length - 1].Last, true);
        }

        return (-1, -1, false);
    }
}

namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>A word of a sentence with the marks that hang on it. Both indexes are included.</summary>
public sealed record WordClickInfo(int WordId, int CharStartIndex, int CharEndIndex);

/// <summary>Finds and colours the words of a sentence on screen.</summary>
public static class GlyraWordClickHelper
{
    /// <summary>Nothing, unless there is exactly one id for each piece between two spaces.</summary>
    public static List<WordClickInfo> BuildClickableWordsList(string? sentence, List<int> wordIds)
    {
        if (string.IsNullOrEmpty(sentence) || wordIds is []) return [];
        var count = sentence.Split(' ').Length;
        if (count == wordIds.Count) return PairWords(sentence, wordIds);
        Log.Warning($"Word count mismatch: sentence has {count} words, but {wordIds.Count} word IDs provided");
        return [];
    }

    /// <summary>As far as both the words and the ids reach.</summary>
    public static List<WordClickInfo> PairWords(string sentence, List<int> wordIds)
    {
        List<WordClickInfo> words = [];
        var position = 0;
        foreach (var (piece, id) in sentence.Split(' ').Zip(wordIds))
        {
            words.Add(new(id, position, position + piece.Length - 1));
            position += piece.Length + 1;
        }

        return words;
    }

    /// <summary>-1 for a tap that is on no word's letter.</summary>
    public static int FindClickedWordIndex(Text text, PointerEvent pointer, List<WordClickInfo> words)
    {
        var nearest = text.NearestCharacter(pointer.Position, pointer.PressCamera);
        return text.Characters.ElementAtOrDefault(nearest) is { IsVisible: true } character
            && pointer.TryLocalPoint(text.Owner, out var point) && character.Box.Contains(point)
            ? words.FindIndex(word => nearest >= word.CharStartIndex && nearest <= word.CharEndIndex)
            : -1;
    }

    public static void HighlightWord(Text text, WordClickInfo word, Color color)
    {
        text.ForceLayout();
        text.SetRangeColor(word.CharStartIndex, Math.Min(word.CharEndIndex, text.Characters.Count - 1), color);
    }

    public static void RevertWordHighlight(Text text, WordClickInfo word, Color normalColor) =>
        HighlightWord(text, word, normalColor);
}

using System.Text.RegularExpressions;

/// <summary>Finds where a word is drawn in a text, and can lay a colour over it.</summary>
public sealed class WordPositionFinder : Component
{
    [Scene] Text textComponent;

    public List<WordPosition> FindWordPositions(string wordToFind, bool caseSensitive) =>
    [
        .. from match in Regex.Matches(
               textComponent.Value, Regex.Escape(wordToFind), caseSensitive ? RegexOptions.None : RegexOptions.IgnoreCase)
           let letters = TextCharacters.VisibleIn(textComponent, match)
           where letters.Count > 0
           let span = TextCharacters.Span(letters)
           select new WordPosition(match.Value, match.Index, match.Length, textComponent.Owner.ToWorld(span.Center), span.Size),
    ];

    /// <summary>The caller owns the highlight.</summary>
    public SceneObject HighlightWord(WordPosition wordPos, Color highlightColor)
    {
        var highlight = new SceneObject($"Highlight_{wordPos.text}", textComponent.Owner)
        {
            Size = wordPos.size,
            Position = wordPos.position,
        };
        highlight.Add(new Image { Color = highlightColor });
        return highlight;
    }

    public List<SceneObject> FindAndHighlightWord(string word, Color highlightColor, bool caseSensitive) =>
        FindWordPositions(word, caseSensitive).ConvertAll(found => HighlightWord(found, highlightColor));

    /// <param name="startIndex">In the text's source.</param>
    /// <param name="position">Of the word's centre, in the world.</param>
    /// <param name="size">In the text's own units.</param>
    public sealed record WordPosition(string text, int startIndex, int length, Vector2 position, Vector2 size);
}

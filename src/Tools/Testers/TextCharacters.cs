using System.Text.RegularExpressions;

public static partial class TextCharacters
{
    /// <summary>The rectangle around the characters, in their text's own space.</summary>
    public static Rect Span(IReadOnlyList<TextCharacter> characters) => Rect.Between(
        characters.Select(character => character.Box.Min).Aggregate(Vector2.Min),
        characters.Select(character => character.Box.Max).Aggregate(Vector2.Max));

    /// <summary>The characters with a glyph that a stretch of the text's source, tags and all, is laid out as.</summary>
    public static List<TextCharacter> VisibleIn(Text text, Capture source) =>
    [
        .. text.Characters.Skip(WithoutTags(text.Value[..source.Index]).Length).Take(WithoutTags(source.Value).Length)
            .Where(character => character.IsVisible),
    ];

    static string WithoutTags(string text) => Tag().Replace(text, "");

    [GeneratedRegex("<.*?>")]
    private static partial Regex Tag();
}

using System.Text.RegularExpressions;

namespace Pivran.Manager.Story.AIStory.Utilities;

/// <summary>A run of letters, or any one other character but a space. Both indexes are included.</summary>
public readonly record struct TextToken(string Content, bool IsPunctuation, int CharStartIndex, int CharEndIndex);

/// <summary>Finds the characters of one text again in another.</summary>
public static partial class TextCharacterMatcherHelper
{
    public const int NoPartner = -1;

    public static List<TextToken> ParseTextIntoTokens(string text) =>
    [
        .. Token().Matches(text).Select(match =>
            new TextToken(match.Value, !char.IsLetter(match.Value[0]), match.Index, match.Index + match.Length - 1)),
    ];

    /// <summary>
    /// For each source character, the index of its partner among the destination's. Equal words pair off in their order,
    /// whatever their case; a mark goes with its word if it also stands right after that word's partner.
    /// </summary>
    public static int[] MatchCharacters(
        List<CharacterTransformInfo> source, List<CharacterTransformInfo> destination, string sourceText, string destinationText)
    {
        var partners = Enumerable.Repeat(NoPartner, source.Count).ToArray();
        var wanted = ParseTextIntoTokens(destinationText);
        HashSet<TextToken> taken = [];
        IEnumerable<TextToken> marksAfterPartner = [];
        foreach (var token in ParseTextIntoTokens(sourceText))
        {
            var partner = (token.IsPunctuation ? marksAfterPartner : wanted).Cast<TextToken?>().FirstOrDefault(each =>
                each!.Value.Content.Equals(token.Content, StringComparison.OrdinalIgnoreCase) && taken.Add(each.Value));
            if (!token.IsPunctuation)
                marksAfterPartner = wanted.SkipWhile(each => each != partner).Skip(1).TakeWhile(each => each.IsPunctuation);
            if (partner is not { CharStartIndex: var start }) continue;

            for (var offset = 0; offset < token.Content.Length; offset++)
            {
                if (FindCharInfoIndex(source, token.CharStartIndex + offset) is var index and not NoPartner)
                    partners[index] = FindCharInfoIndex(destination, start + offset);
            }
        }

        return partners;
    }

    public static int FindCharInfoIndex(List<CharacterTransformInfo> infos, int textPosition) =>
        infos.FindIndex(info => info.CharIndex == textPosition);

    [GeneratedRegex(@"\p{L}+|\S")]
    private static partial Regex Token();
}

using System.Globalization;

namespace Pivran.Engine;

/// <summary>Where a text may be divided: into lines, and into words.</summary>
static class Breaks
{
    const char ZeroWidthSpace = '\u200B';

    /// <summary>Takes no room at the end of a line.</summary>
    public static bool IsBlank(char character) => char.IsWhiteSpace(character) || character == ZeroWidthSpace;

    public static bool IsMark(char character) => char.GetUnicodeCategory(character) == UnicodeCategory.NonSpacingMark;

    /// <summary>For every character, whether a line may begin with it.</summary>
    public static bool[] LineStarts(string text)
    {
        // Thai has no spaces between words. Where the writer has not marked them, the sure ends of syllables serve.
        var bySyllable = !text.Contains(ZeroWidthSpace);
        var starts = new bool[text.Length];
        for (var i = 1; i < text.Length; i++)
        {
            var (before, here) = (text[i - 1], text[i]);
            if (IsBlank(here) || !CanSplit(text, i)) continue;
            starts[i] = (IsBlank(before) && before != '\u00A0')
                || (before is '-' or '–' or '—' && i > 1 && char.IsLetter(text[i - 2]) && char.IsLetter(here))
                || (bySyllable && IsThai(before) && IsThai(here) && StartsThaiSyllable(text, i));
        }

        return starts;
    }

    /// <summary>Whether a word that is longer than the line may be cut before this character.</summary>
    public static bool CanSplit(string text, int index) =>
        !IsMark(text[index]) && !char.IsLowSurrogate(text[index]) && !IsLeadingVowel(text[index - 1])
        && text[index] is not ('ะ' or 'า' or 'ำ' or 'ๅ' or 'ๆ' or 'ฯ') && text[index - 1] != '\u0E31';

    /// <summary>Runs of letters, digits and apostrophes. An apostrophe that opens or closes a quotation stays outside.</summary>
    public static List<TextWord> Words(string text)
    {
        List<TextWord> words = [];
        var quoted = false;
        for (var i = 0; i < text.Length; i++)
        {
            if (text[i] is '\'' or '‘' or '’') quoted = IsLetterOrDigit(i + 1);
            if (!IsLetterOrDigit(i)) continue;
            var first = i;
            while (IsInWord(i + 1)) i++;
            words.Add(new TextWord(text[first..(i + 1)], first, i));
        }

        return words;

        bool IsLetterOrDigit(int at) => at < text.Length && char.IsLetterOrDigit(text[at]);

        bool IsInWord(int at) => at < text.Length
            && (IsLetterOrDigit(at) || IsMark(text[at]) || (text[at] is '\'' or '’' && (!quoted || IsLetterOrDigit(at + 1))));
    }

    static bool IsThai(char character) => character is >= '\u0E01' and <= '\u0E5B';

    static bool IsLeadingVowel(char character) => character is >= 'เ' and <= 'ไ';

    static bool StartsThaiSyllable(string text, int index)
    {
        var silenced = index + 1 < text.Length && text[index + 1] == '\u0E4C';
        return IsLeadingVowel(text[index]) || (text[index - 1] is 'ะ' or 'ำ' or 'ๆ' && !silenced);
    }
}

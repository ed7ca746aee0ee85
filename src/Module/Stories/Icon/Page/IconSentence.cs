using System.Text.RegularExpressions;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The words of a text block, and which of them pictures stand for. Words are counted from 0.</summary>
sealed partial class IconSentence
{
    readonly string[] wordsInBlock;

    public IconSentence(string? text, IEnumerable<IconWord> iconWords)
    {
        wordsInBlock = BuildWordsFromText(text);
        List<IconSpan> spans = [];
        foreach (var icon in iconWords)
        {
            var start = FindNthIndexOfWord(wordsInBlock, icon.Word.Text, icon.PositionNum);
            if (start < 0) Log.Warning($"Could not find occurrence #{icon.PositionNum} for icon word '{icon.Word.Text}'.");
            else spans.Add(new IconSpan(icon, start, GetIconWordLength(icon.Word.Text)));
        }

        IconSpans = [.. spans.OrderBy(span => span.Start)];
    }

    /// <summary>The pictures whose words the text has, in reading order.</summary>
    public IReadOnlyList<IconSpan> IconSpans { get; }

    public int WordCount => wordsInBlock.Length;

    /// <summary>
    /// The word that a timing stands for. Where there are fewer timings than words, those without a letter have none: a dash
    /// between blanks is written, but not spoken.
    /// </summary>
    public int WordOfTiming(int timing, int timings) => timings >= WordCount ? timing
        : Enumerable.Range(0, WordCount).Where(word => wordsInBlock[word].Any(char.IsLetterOrDigit))
            .Skip(timing).FirstOrDefault(-1);

    /// <summary>
    /// The text with a placeholder where each picture stands. The punctuation after a picture's last word stays.
    /// </summary>
    /// <param name="dress">Gives what is written for some words the tags that it needs; its arguments are that text, and the
    /// first and the last of those words.</param>
    public string Build(string placeholder, Func<string, int, int, string> dress)
    {
        List<string> pieces = [];
        for (var index = 0; index < wordsInBlock.Length; index++)
        {
            if (IconSpans.FirstOrDefault(span => span.Start == index) is { } icon)
            {
                var trailing = WordAndPunctuation().Match(wordsInBlock[icon.Last]).Groups[2].Value;
                pieces.Add(placeholder + dress(trailing, icon.Start, icon.Last));
                index = icon.Last;
            }
            else if (!IconSpans.Any(span => span.Covers(index)))
            {
                pieces.Add(dress(wordsInBlock[index], index, index));
            }
        }

        return string.Join(' ', pieces);
    }

    static string[] BuildWordsFromText(string? text) => text?.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries) ?? [];

    /// <summary>Where the nth occurrence of a word or phrase begins, counted from 1; -1 if there is none. Case counts.</summary>
    static int FindNthIndexOfWord(string[] words, string value, int nth)
    {
        var wanted = Array.ConvertAll(PartsOf(value), SanitizeWord);
        var bare = Array.ConvertAll(words, SanitizeWord);
        if (nth <= 0 || wanted is []) return -1;
        var starts = Enumerable.Range(0, bare.Length).Where(start => bare.AsSpan(start).StartsWith(wanted));
        return starts.Skip(nth - 1).FirstOrDefault(-1);
    }

    /// <summary>Without punctuation and without a possessive ending, so that "cat's" matches "cat".</summary>
    static string SanitizeWord(string word)
    {
        var letters = string.Concat(word.Where(char.IsAsciiLetterOrDigit));
        return word is [.., var before, 's'] && !char.IsLetterOrDigit(before) ? letters[..^1] : letters;
    }

    static int GetIconWordLength(string value) => Math.Max(1, PartsOf(value).Length);

    static string[] PartsOf(string value) => value.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    [GeneratedRegex("^([a-zA-Z0-9'’]+)(.*)$")]
    private static partial Regex WordAndPunctuation();
}

/// <summary>The words that one picture stands for.</summary>
sealed record IconSpan(IconWord Icon, int Start, int Length)
{
    public int Last => Start + Length - 1;

    public bool Covers(int wordIndex) => wordIndex >= Start && wordIndex <= Last;
}

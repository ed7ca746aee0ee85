using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>One way to say a word: "cat" is K, AE, T.</summary>
sealed record Pronunciation(string[] Phones)
{
    static readonly string[] Voiceless = ["CH", "F", "HH", "K", "P", "S", "SH", "T", "TH"];

    /// <summary>Said without the voice, as the sounds of "s" and "t" are.</summary>
    public bool IsVoiceless => Phones.All(Voiceless.Contains);

    public Pronunciation Then(Pronunciation next) => new([.. Phones, .. next.Phones]);

    /// <summary>As the British and many learners say it: with no R but before a vowel, so "cah" for "car".</summary>
    public Pronunciation WithSilentR() => new([.. Phones.SelectMany<string, string>((phone, at) => phone switch
    {
        _ when at + 1 < Phones.Length && IsVowel(Phones[at + 1]) => [phone],
        "R" when at > 0 && Phones[at - 1] is "AA" or "AO" => [],
        "R" or "ER" when at > 0 => ["AH"],
        _ => [phone],
    })]);

    /// <summary>With the ending of a plural or a possessive.</summary>
    public Pronunciation WithS() => Then(new(Phones[^1] switch
    {
        "S" or "Z" or "SH" or "ZH" or "CH" or "JH" => ["IH", "Z"],
        var last => [Voiceless.Contains(last) ? "S" : "Z"],
    }));

    static bool IsVowel(string phone) => phone[0] is 'A' or 'E' or 'I' or 'O' or 'U';
}

/// <summary>Knows how written words are said.</summary>
sealed partial class Lexicon
{
    const int MostWays = 8, LongestWord = 40;
    const StringSplitOptions WithoutBlanks = StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries;

    static readonly string[] Ones = ("zero one two three four five six seven eight nine ten eleven twelve thirteen fourteen "
        + "fifteen sixteen seventeen eighteen nineteen").Split(' ');
    static readonly string[] Tens = "twenty thirty forty fifty sixty seventy eighty ninety".Split(' ');

    readonly Dictionary<string, string> words = Read("words.txt.gz", "names.txt"), phonics = Read("phonics.txt");

    /// <summary>The ways to say each word of a text; none for a word that is not known.</summary>
    public Pronunciation[][] Pronounce(IEnumerable<string> text)
    {
        string[] spellings = [.. text.Select(Spelling)];

        // Nothing tells whether "b" asks for the letter's name or its sound, so both count. But "a" in a sentence is a word.
        return spellings.All(phonics.ContainsKey)
            ? Array.ConvertAll(spellings, NameOrSound)
            : Array.ConvertAll(spellings, spelling => spelling.Length > LongestWord ? [] : WithAccents(Word(spelling)));
    }

    /// <summary>In small letters, without the marks around it.</summary>
    public static string Spelling(string word) =>
        OuterMarks().Replace(word.ToLowerInvariant().Replace('’', '\''), "");

    Pronunciation[] NameOrSound(string letters) => letters switch
    {
        "z" => [.. Word("z"), .. Word("zed"), .. Parse(phonics[letters])],
        [_] => [.. WithAccents(Word(letters)), .. Parse(phonics[letters])],
        _ => Parse(phonics[letters]),
    };

    Pronunciation[] Word(string spelling)
    {
        if (words.TryGetValue(spelling, out var ways) || phonics.TryGetValue(spelling, out ways))
            return Parse(ways);
        if (WholeNumber().IsMatch(spelling))
            return InARow(InWords(int.Parse(spelling.Replace(",", ""), provider: null)));
        if (InnerMarks().Split(spelling) is { Length: > 1 } parts)
            return InARow(parts);
        if (spelling.EndsWith("'s", StringComparison.Ordinal))
            return [.. Word(spelling[..^2]).Select(way => way.WithS())];
        if (spelling is [.. var singular, 's'] && words.TryGetValue(singular, out ways))
            return [.. Parse(ways).Select(way => way.WithS())];
        return [];
    }

    Pronunciation[] InARow(string[] parts) => parts.Select(Word)
        .Aggregate((starts, ends) => [.. starts.SelectMany(start => ends.Select(start.Then)).Take(MostWays)]);

    static Pronunciation[] WithAccents(Pronunciation[] ways) =>
        [.. ways.Concat(ways.Select(way => way.WithSilentR())).DistinctBy(way => string.Join(' ', way.Phones))];

    static string[] InWords(int number)
    {
        string[] Rest(int unit) => number % unit == 0 ? [] : InWords(number % unit);
        return number switch
        {
            < 20 => [Ones[number]],
            < 100 => [Tens[number / 10 - 2], .. Rest(10)],
            < 1000 => [Ones[number / 100], "hundred", .. Rest(100)],
            _ => [.. InWords(number / 1000), "thousand", .. Rest(1000)],
        };
    }

    /// <summary>For the narrator, AX is the A of "ago". Here it is an AH like any other.</summary>
    static Pronunciation[] Parse(string ways) => Array.ConvertAll(
        StressMarks().Replace(ways.ToUpperInvariant(), "").Replace("AX", "AH").Split(',', WithoutBlanks),
        way => new Pronunciation(way.Split(' ', WithoutBlanks)));

    /// <summary>
    /// A later file overrides an earlier one. Authors may write a name with a capital, and blanks as they like. A line that is no
    /// entry is passed over: the narrator tells of it, and all other words can be scored.
    /// </summary>
    static Dictionary<string, string> Read(params string[] files)
    {
        Dictionary<string, string> entries = [];
        foreach (var line in files.SelectMany(ModelFiles.Lines))
        {
            if (line.Split(':', StringSplitOptions.TrimEntries) is [var word, var ways])
                entries[word.ToLowerInvariant()] = ways;
        }
        return entries;
    }

    /// <summary>Without the look behind, a long row of marks inside a word would be searched anew from each of them.</summary>
    [GeneratedRegex(@"^\W+|(?<=\w)\W+$")]
    private static partial Regex OuterMarks();

    [GeneratedRegex("[0-2]")]
    private static partial Regex StressMarks();

    [GeneratedRegex(@"[^\w']+")]
    private static partial Regex InnerMarks();

    [GeneratedRegex("^[0-9]{1,3}(,?[0-9]{3})?$")]
    private static partial Regex WholeNumber();
}

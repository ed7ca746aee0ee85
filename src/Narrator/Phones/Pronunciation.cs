using System.Text.RegularExpressions;

namespace Pivran.Narrator;

/// <summary>Turns a text into phones. Some words sound otherwise before a vowel or at the end: "the apple", "the pie".</summary>
sealed partial class Pronunciation(WordLists lists)
{
    /// <summary>Where an author enters names, for the speech scorer too.</summary>
    public const string NamesFile = "src/Server/Scoring/Model/names.txt";

    const string Pauses = ",.!?;:…—";

    static readonly string[] Numbers =
        ["zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten", "eleven", "twelve"];

    /// <summary>Words that the lists know otherwise than the library means them.</summary>
    static readonly Dictionary<string, string> Meant = new()
    {
        ["catch"] = "kˈæʧ", ["contrast"] = "kəntɹˈæst", ["dives"] = "dˈIvz", ["live"] = "lˈɪv", ["lives"] = "lˈɪvz",
    };

    /// <summary>The words of the text, one for each that is written.</summary>
    public IReadOnlyList<SpokenWord> Of(string text)
    {
        List<SpokenWord> words = [];
        char? next = null;
        foreach (var token in Token().Matches(text).Reverse())
        {
            words.Insert(0, Read(token, next));
            next = FirstPhone(words[0].Phones);
        }
        return words is [var only] ? [only with { Phones = Phone.Stressed(only.Phones) }] : words;
    }

    /// <param name="next">The phone that follows, or null before a pause and at the end.</param>
    SpokenWord Read(Match token, char? next)
    {
        var (name, after) = (token.Groups["name"].Value, token.Groups["after"].Value);
        var end = string.Concat(after.Where(Pauses.Contains));
        return token.Groups["phones"] is { Success: true, Value: var given }
            ? new(name == "" ? token.Value : name + after, Phone.Parse(given), end)
            : new(token.Value, PhonesOf(name.Replace('’', '\''), end == "" ? next : null), end);
    }

    string PhonesOf(string name, char? next)
    {
        if (lists.Has(name))
            return PhonesOfPart(name, next);

        var phones = "";
        foreach (var part in name.Split('-', StringSplitOptions.RemoveEmptyEntries).Reverse())
            phones = PhonesOfPart(part, phones == "" ? next : FirstPhone(phones)) + phones;
        return phones;
    }

    string PhonesOfPart(string word, char? next)
    {
        var lower = word.ToLowerInvariant();
        var isBeforeVowel = next is { } phone && Phone.IsVowel(phone);
        switch (lower)
        {
            case "a": return next is null ? "ˈA" : "ɐ";
            case "an": return "ɐn";
            case "the": return isBeforeVowel ? "ði" : "ðə";
            case "to": return next is null ? "tˈu" : isBeforeVowel ? "tʊ" : "tə";
            case "in": return next is null ? "ˈɪn" : "ɪn";
            case "i": return "ˌI";
            // Sit close, close to her; but: close your eyes.
            case "close": return next is null or 't' ? "klˈOs" : "klˈOz";
        }
        if (Meant.TryGetValue(lower, out var phones))
            return phones;
        if (lower.Any(char.IsAsciiDigit))
            word = int.TryParse(lower, out var number) && number < Numbers.Length
                ? Numbers[number] : throw new Mistake($"Write the number {word} in words.");
        return lists.Find(word, isAtEnd: next is null)
            ?? throw new Mistake($"No word list knows \"{word}\". Add how it sounds to {NamesFile}. "
                + "In voices.txt, phones may also follow a word: \"tomato[t ax m aa1 t ow]\".");
    }

    static char? FirstPhone(string phones) => phones.SkipWhile(Phone.IsStress).Select(phone => (char?)phone).FirstOrDefault();

    /// <summary>What stands between blanks: a word with its punctuation, perhaps with its phones in square brackets.</summary>
    [GeneratedRegex(@"(?<name>[^\s\[]*)\[(?<phones>[^\]]*)\](?<after>\S*)|[^\w\s]*(?<name>\w\S*?)(?<after>[^\w\s]*)(?!\S)")]
    private static partial Regex Token();
}

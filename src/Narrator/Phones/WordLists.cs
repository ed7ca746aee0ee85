using System.Text.Json;

namespace Pivran.Narrator;

/// <summary>How the words of English sound.</summary>
/// <param name="names">Lines "casie: K EY S IY" for what the lists lack.</param>
/// <param name="lists">They are asked one after the other.</param>
sealed class WordLists(IEnumerable<string> names, params byte[][] lists)
{
    // A word that sounds otherwise within a sentence has an entry for each case.
    const string Usual = "DEFAULT", AtTheEnd = "None";

    /// <summary>Forms that no list has are made from the word that they come from: the ending, what it replaces, and its sound.</summary>
    static readonly (string Ending, string[] Replaced, Func<string, string> Make)[] Forms =
    [
        ("'s", [""], Phone.Plural), ("ies", ["y"], Phone.Plural), ("s", [""], Phone.Plural), ("es", [""], Phone.Plural),
        ("ied", ["y"], Phone.Past), ("ed", ["", "e"], Phone.Past), ("ing", ["", "e"], phones => phones + "ɪŋ"),
    ];

    readonly Dictionary<string, string> names = Read(names);

    readonly Dictionary<string, JsonElement>[] lists =
        Array.ConvertAll(lists, list => JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(list)!);

    /// <summary>Null if no list knows the word.</summary>
    public string? Find(string word, bool isAtEnd) =>
        (Entry(word, isAtEnd) ?? Derived(word.ToLowerInvariant())) is { } phones ? AsATeacherSaysIt(phones) : null;

    public bool Has(string word) => Entry(word, isAtEnd: false) is not null;

    static Dictionary<string, string> Read(IEnumerable<string> names)
    {
        Dictionary<string, string> entries = [];
        foreach (var line in names.Where(line => line.Trim() is not ("" or ['#', ..])))
        {
            if (line.Split(':', StringSplitOptions.TrimEntries) is not [var name, var ways])
                throw new Mistake($"\"{line}\" in {Pronunciation.NamesFile} should read \"casie: K EY S IY\".");
            entries[name.ToLowerInvariant()] = ways.Split(',')[0];
        }
        return entries;
    }

    string? Entry(string word, bool isAtEnd)
    {
        var lower = word.ToLowerInvariant();
        var capital = lower is "" ? "" : char.ToUpperInvariant(lower[0]) + lower[1..];
        foreach (var list in lists)
        {
            foreach (var spelling in new[] { word, lower, capital })
            {
                if (list.TryGetValue(spelling, out var entry))
                    return PhonesOf(entry, isAtEnd);
            }
        }
        return names.TryGetValue(lower, out var phones) ? Phone.Parse(phones) : null;
    }

    static string? PhonesOf(JsonElement entry, bool isAtEnd) =>
        entry.ValueKind == JsonValueKind.String ? entry.GetString()
        : isAtEnd && entry.TryGetProperty(AtTheEnd, out var last) ? last.GetString()
        : entry.GetProperty(Usual).GetString();

    string? Derived(string word)
    {
        foreach (var (ending, replaced, make) in Forms.Where(form => word.EndsWith(form.Ending, StringComparison.Ordinal)))
        {
            var start = word[..^ending.Length];
            List<string> origins = [.. replaced.Select(end => start + end)];

            // "hopping" comes from "hop".
            if (ending is "ed" or "ing" && start is [.., var before, var last] && before == last)
                origins.Add(start[..^1]);
            if (origins.Select(origin => Entry(origin, isAtEnd: false)).FirstOrDefault(phones => phones is not null) is { } found)
                return make(found);
        }
        return null;
    }

    /// <summary>The t of "water", "little" and "mitten" is heard, and "dog" has the o of "hot".</summary>
    static string AsATeacherSaysIt(string phones) => phones.Replace("ɾ", "t").Replace("ʔn", "tᵊn").Replace("ɔɡ", "ɑɡ");
}

using System.Text.Json;

namespace Pivran.Narrator;

/// <summary>How the words of English sound. The lists are asked one after the other.</summary>
sealed class WordLists(params byte[][] lists)
{
    // A word that sounds otherwise within a sentence has an entry for each case.
    const string Usual = "DEFAULT", AtTheEnd = "None";

    /// <summary>Forms that no list has are made from the word that they come from: the ending, what it replaces, and its sound.</summary>
    static readonly (string Ending, string[] Replaced, Func<string, string> Make)[] Forms =
    [
        ("'s", [""], Phone.Plural), ("ies", ["y"], Phone.Plural), ("s", [""], Phone.Plural), ("es", [""], Phone.Plural),
        ("ied", ["y"], Phone.Past), ("ed", ["", "e"], Phone.Past), ("ing", ["", "e"], phones => phones + "ɪŋ"),
    ];

    readonly Dictionary<string, JsonElement>[] lists =
        Array.ConvertAll(lists, list => JsonSerializer.Deserialize<Dictionary<string, JsonElement>>(list)!);

    /// <summary>Null if no list knows the word.</summary>
    public string? Find(string word, bool isAtEnd) => (Entry(word, isAtEnd) ?? Derived(word.ToLowerInvariant())) is { } phones
        ? AsATeacherSaysIt(phones) : null;

    public bool Has(string word) => Entry(word, isAtEnd: false) is not null;

    string? Entry(string word, bool isAtEnd)
    {
        var lower = word.ToLowerInvariant();
        string[] spellings = [word, lower, lower is "" ? "" : char.ToUpperInvariant(lower[0]) + lower[1..]];
        var entries = from list in lists from spelling in spellings where list.ContainsKey(spelling) select list[spelling];
        return entries.Select(entry => entry.ValueKind == JsonValueKind.String ? entry.GetString()
            : isAtEnd && entry.TryGetProperty(AtTheEnd, out var last) ? last.GetString()
            : entry.GetProperty(Usual).GetString()).FirstOrDefault();
    }

    string? Derived(string word)
    {
        foreach (var (ending, replaced, make) in Forms.Where(form => word.EndsWith(form.Ending, StringComparison.Ordinal)))
        {
            var start = word[..^ending.Length];
            var doubled = ending is "ed" or "ing" && start is [.., var before, var last] && before == last ? [start[..^1]] : Array.Empty<string>();
            if (replaced.Select(end => start + end).Concat(doubled).Select(each => Entry(each, isAtEnd: false)).FirstOrDefault(each => each is not null)
                is { } phones)
                return make(phones);
        }
        return null;
    }

    /// <summary>The t of "water", "little" and "mitten" is heard, and "dog" has the o of "hot".</summary>
    static string AsATeacherSaysIt(string phones) => phones.Replace("ɾ", "t").Replace("ʔn", "tᵊn").Replace("ɔɡ", "ɑɡ");
}

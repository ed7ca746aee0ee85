namespace Pivran.Narrator;

/// <summary>The sounds of English, in the letters that the model knows.</summary>
static class Phone
{
    const string Vowels = "AIOQWYaiuæɑɒɔəɛɜɪʊʌᵻɐ", Voiceless = "ptkfθ", Hissing = "szʃʒʧʤ", Stresses = "ˈˌ";

    /// <summary>The names that an author writes in square brackets: those of the ARPAbet.</summary>
    static readonly Dictionary<string, string> Written = new()
    {
        ["aa"] = "ɑ", ["ae"] = "æ", ["ah"] = "ʌ", ["ao"] = "ɔ", ["aw"] = "W", ["ax"] = "ə", ["ay"] = "I", ["b"] = "b", ["ch"] = "ʧ",
        ["d"] = "d", ["dh"] = "ð", ["eh"] = "ɛ", ["er"] = "ɜɹ", ["ey"] = "A", ["f"] = "f", ["g"] = "ɡ", ["hh"] = "h", ["ih"] = "ɪ",
        ["iy"] = "i", ["jh"] = "ʤ", ["k"] = "k", ["l"] = "l", ["m"] = "m", ["n"] = "n", ["ng"] = "ŋ", ["ow"] = "O", ["oy"] = "Y",
        ["p"] = "p", ["r"] = "ɹ", ["s"] = "s", ["sh"] = "ʃ", ["t"] = "t", ["th"] = "θ", ["uh"] = "ʊ", ["uw"] = "u", ["v"] = "v",
        ["w"] = "w", ["y"] = "j", ["z"] = "z", ["zh"] = "ʒ",
    };

    public static bool IsVowel(char phone) => Vowels.Contains(phone);

    public static bool IsStress(char phone) => Stresses.Contains(phone);

    /// <summary>"cat" becomes "cats", "dog" "dogs" and "fox" "foxes".</summary>
    public static string Plural(string phones) =>
        phones + (Hissing.Contains(phones[^1]) ? "ᵻz" : Voiceless.Contains(phones[^1]) ? "s" : "z");

    /// <summary>"hop" becomes "hopped", "play" "played" and "want" "wanted".</summary>
    public static string Past(string phones) =>
        phones + (phones[^1] is 't' or 'd' ? "ᵻd" : (Voiceless + "sʃʧ").Contains(phones[^1]) ? "t" : "d");

    /// <summary>
    /// Reads phones as an author writes them: "t ax m aa1 t ow", with 1 after the stressed vowel and 2 after one with half a stress.
    /// Without a 1, the first full vowel is stressed.
    /// </summary>
    public static string Parse(string written)
    {
        var names = written.Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var bare = Array.ConvertAll(names, name => name.TrimEnd('0', '1', '2'));
        if (names.Length == 0 || Array.Find(bare, name => !Written.ContainsKey(name)) is not null)
            throw new Mistake($"\"[{written}]\" must hold phones, as in \"tomato[t ax m aa1 t ow]\": {string.Join(' ', Written.Keys)}.");

        var stressed = Array.FindIndex(names, name => name.EndsWith('1'));
        if (stressed < 0 && !names.Any(name => name.EndsWith('2')))
            stressed = Array.FindIndex(bare, name => name != "ax" && IsVowel(Written[name][0]));
        return string.Concat(names.Select((name, at) => (at == stressed ? "ˈ" : name.EndsWith('2') ? "ˌ" : "") + Written[bare[at]]));
    }

    /// <summary>A word that stands alone is always stressed.</summary>
    public static string Stressed(string phones)
    {
        var plain = phones.Replace("ˌ", "");
        var vowel = Array.FindIndex(plain.ToCharArray(), IsVowel);
        return phones.Contains('ˈ') || vowel < 0 ? phones : plain.Insert(vowel, "ˈ");
    }
}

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

    /// <summary>Each vowel makes a syllable, and so does the end of "apple".</summary>
    public static bool IsSyllable(char phone) => IsVowel(phone) || phone == 'ᵊ';

    public static bool IsStress(char phone) => Stresses.Contains(phone);

    /// <summary>"cat" becomes "cats", "dog" "dogs" and "fox" "foxes".</summary>
    public static string Plural(string phones) =>
        phones + (Hissing.Contains(phones[^1]) ? "ᵻz" : Voiceless.Contains(phones[^1]) ? "s" : "z");

    /// <summary>"hop" becomes "hopped", "play" "played" and "want" "wanted".</summary>
    public static string Past(string phones) =>
        phones + (phones[^1] is 't' or 'd' ? "ᵻd" : (Voiceless + "sʃʧ").Contains(phones[^1]) ? "t" : "d");

    /// <summary>
    /// Reads phones as an author writes them: "t ax m aa1 t ow", with 1 after the stressed vowel and 2 after one with half a stress.
    /// Where none has a 1, the first full vowel is stressed.
    /// </summary>
    public static string Parse(string written)
    {
        var names = written.ToLowerInvariant().Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var phones = Array.ConvertAll(names, name =>
            Written.GetValueOrDefault(name == "ah0" ? "ax" : name.TrimEnd('0', '1', '2'), ""));
        if (phones.Length == 0 || phones.Contains(""))
        {
            var known = string.Join(' ', Written.Keys);
            throw new Mistake($"\"{written}\" should be phones, as in \"t ax m aa1 t ow\". These are known: {known}.");
        }

        if (!names.Any(name => name.EndsWith('1')) && Array.FindIndex(phones, IsFullVowel) is >= 0 and var first)
            names[first] += '1';
        return string.Concat(names.Zip(phones, (name, phone) => (name[^1] switch { '1' => "ˈ", '2' => "ˌ", _ => "" }) + phone));

        static bool IsFullVowel(string phone) => IsVowel(phone[0]) && phone != Written["ax"];
    }

    /// <summary>A word that stands alone is always stressed.</summary>
    public static string Stressed(string phones)
    {
        var plain = phones.Replace("ˌ", "");
        var vowel = Array.FindIndex(plain.ToCharArray(), IsVowel);
        return phones.Contains('ˈ') || vowel < 0 ? phones : plain.Insert(vowel, "ˈ");
    }
}

/// <summary>
/// Compares words by their texts, as a child reads them, and not by their ids: "The" is "the", and "moon." is "moon". Apostrophes
/// within a word count, so "we're" is not "were".
/// </summary>
public sealed class WordComparer : IEqualityComparer<string?>
{
    const char Apostrophe = '\'';

    public static WordComparer ByText { get; } = new();

    public bool Equals(string? one, string? other) => Spelling(one) == Spelling(other);

    public int GetHashCode(string? text) => Spelling(text).GetHashCode(StringComparison.Ordinal);

    static string Spelling(string? text)
    {
        var plain = (text ?? "").Replace('’', Apostrophe).ToLowerInvariant();
        var spelling = string.Concat(plain.Where((letter, place) => !char.IsPunctuation(letter) || IsPartOfWord(plain, place)));
        return spelling == "" ? plain : spelling;
    }

    /// <summary>The phonic a_e keeps its underscore: it is not ae.</summary>
    static bool IsPartOfWord(string text, int place) => text[place] switch
    {
        '_' => true,
        Apostrophe => char.IsLetter(text.ElementAtOrDefault(place - 1)) && char.IsLetter(text.ElementAtOrDefault(place + 1)),
        _ => false,
    };
}

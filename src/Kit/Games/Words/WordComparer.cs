/// <summary>Compares words as a child hears them: "The" is "the", and "moon." is "moon".</summary>
public sealed class WordComparer : IEqualityComparer<string?>
{
    public static WordComparer ByEar { get; } = new();

    public bool Equals(string? one, string? other) => Spelling(one) == Spelling(other);

    public int GetHashCode(string? text) => Spelling(text).GetHashCode(StringComparison.Ordinal);

    /// <summary>The phonic a_e keeps its underscore: it is not ae.</summary>
    static string Spelling(string? text) =>
        string.Concat((text ?? "").Where(letter => letter == '_' || !char.IsPunctuation(letter))).ToLowerInvariant();
}

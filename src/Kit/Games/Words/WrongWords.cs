/// <summary>Draws the wrong words that are offered beside a right one.</summary>
public static class WrongWords
{
    /// <summary>As many as most games offer.</summary>
    public const int Count = 2;

    /// <summary>
    /// That many of the candidates, in a random order. Where they are fewer, the fallback is drawn from instead, if there is one,
    /// and may give fewer.
    /// </summary>
    public static List<T> Draw<T>(IEnumerable<T> candidates, IEnumerable<T>? fallback = null, int count = Count)
    {
        List<T> preferred = [.. candidates];
        return [.. Chance.Shuffled(preferred.Count >= count ? preferred : fallback ?? preferred).Take(count)];
    }

    /// <summary>The same, but each text once and never that of the right word, which would be right and wrong at once.</summary>
    public static List<T> Beside<T>(
        string? right, IEnumerable<T> candidates, Func<T, string?> textOf, IEnumerable<T>? fallback = null, int count = Count)
    {
        return Draw(Others(candidates), fallback is null ? null : Others(fallback), count);

        IEnumerable<T> Others(IEnumerable<T> words) =>
            words.Where(word => !WordComparer.ByText.Equals(textOf(word), right)).DistinctBy(textOf, WordComparer.ByText);
    }
}

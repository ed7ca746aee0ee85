/// <summary>Draws the wrong words that are offered beside a right one.</summary>
public static class WrongWords
{
    /// <summary>As many as most games offer.</summary>
    public const int Count = 2;

    /// <summary>
    /// That many of the candidates, in a random order. Where they are fewer, the fallback is drawn from instead, if there is one,
    /// and may give fewer. Whether the right word's own text is left out is the caller's rule.
    /// </summary>
    public static List<T> Draw<T>(IEnumerable<T> candidates, IEnumerable<T>? fallback = null, int count = Count)
    {
        List<T> preferred = [.. candidates];
        return [.. Chance.Shuffled(preferred.Count >= count ? preferred : fallback ?? preferred).Take(count)];
    }
}

/// <summary>Draws the two wrong words that are offered beside a right one.</summary>
public static class WrongWords
{
    public const int Count = 2;

    /// <summary>
    /// Two of the candidates, in a random order. Where they are fewer than two, the fallback is drawn from instead, and may give
    /// fewer. Whether the right word's own text is left out is the caller's rule.
    /// </summary>
    public static List<T> Draw<T>(IEnumerable<T> candidates, IEnumerable<T> fallback)
    {
        List<T> preferred = [.. candidates];
        return [.. Chance.Shuffled(preferred.Count >= Count ? preferred : fallback).Take(Count)];
    }
}

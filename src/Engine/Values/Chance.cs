namespace Pivran.Engine;

/// <summary>The one source of randomness on the main thread, so that a test can fix the seed.</summary>
public static class Chance
{
    static Random source = new();

    /// <summary>From 0 to 1.</summary>
    public static float Value => source.NextSingle();

    public static void Seed(int seed) => source = new Random(seed);

    /// <summary>Without the upper bound; an empty range gives the lower one.</summary>
    public static int Range(int from, int below) => below <= from ? from : source.Next(from, below);

    public static float Range(float from, float to) => from + (to - from) * Value;

    public static T Pick<T>(IReadOnlyList<T> choices) => choices[Range(0, choices.Count)];

    /// <summary>A new list of the items in a random order.</summary>
    public static List<T> Shuffled<T>(IEnumerable<T> items) => [.. items.OrderBy(_ => source.Next())];
}

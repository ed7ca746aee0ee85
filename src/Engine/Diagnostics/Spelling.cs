namespace Pivran.Engine;

/// <summary>Helps whoever mistyped a name in a hand-written file.</summary>
public static class Spelling
{
    /// <summary>" Did you mean 'x'?" with the nearest of the right names; empty when there are none.</summary>
    public static string Suggest(string wrong, IEnumerable<string> rightNames) =>
        Nearest(wrong, rightNames) is { } nearest ? $" Did you mean '{nearest}'?" : "";

    public static string? Nearest(string wrong, IEnumerable<string> rightNames) =>
        rightNames.MinBy(name => Distance(wrong.ToLowerInvariant(), name.ToLowerInvariant()));

    /// <summary>Whether no more than two letters are wrong, and most are right.</summary>
    public static bool IsSlipFor(string wrong, string right) =>
        Distance(wrong.ToLowerInvariant(), right.ToLowerInvariant()) <= Math.Min(2, right.Length / 2);

    static int Distance(string from, string to)
    {
        var row = Enumerable.Range(0, to.Length + 1).ToArray();
        foreach (var letter in from)
        {
            var diagonal = row[0]++;
            for (var i = 1; i <= to.Length; i++)
            {
                var replacing = diagonal + (letter == to[i - 1] ? 0 : 1);
                diagonal = row[i];
                row[i] = Math.Min(Math.Min(row[i], row[i - 1]) + 1, replacing);
            }
        }
        return row[^1];
    }
}

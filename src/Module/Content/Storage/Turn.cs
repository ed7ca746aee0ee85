namespace Pivran.Course;

/// <summary>
/// The sole use of some files or folders, given in the order of asking. Lessons and stories share archives and words,
/// and their managers know nothing of each other. For the main thread only.
/// </summary>
sealed class Turn : IDisposable
{
    static readonly List<Turn> Line = [];

    readonly TaskCompletionSource over = new();
    readonly HashSet<string> places;

    static Turn() => Runtime.OnReset(Line.Clear);

    Turn(IEnumerable<string> places) => this.places = [.. places];

    /// <summary>Waits until all who asked earlier for one of these places are done with it.</summary>
    public static async Task<Turn> At(params IEnumerable<string> places)
    {
        var turn = new Turn(places);
        var earlier = Line.Where(other => other.places.Overlaps(turn.places)).Select(other => other.over.Task).ToList();
        Line.Add(turn);
        foreach (var other in earlier)
            await other;
        return turn;
    }

    public void Dispose()
    {
        Line.Remove(this);
        over.TrySetResult();
    }
}

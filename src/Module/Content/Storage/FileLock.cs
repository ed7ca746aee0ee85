namespace Pivran.Course;

/// <summary>
/// A lock on some files or folders, granted in the order of asking. Lessons and stories share archives and words,
/// and their managers know nothing of each other. For the main thread only.
/// </summary>
sealed class FileLock : IDisposable
{
    static readonly List<FileLock> Queue = [];

    readonly TaskCompletionSource released = new();
    readonly HashSet<string> paths;

    static FileLock() => Runtime.OnReset(Queue.Clear);

    FileLock(IEnumerable<string> paths) => this.paths = [.. paths];

    /// <summary>Waits until all who asked earlier for one of these paths have released it.</summary>
    public static async Task<FileLock> Acquire(params IEnumerable<string> paths)
    {
        var fileLock = new FileLock(paths);
        var earlier = Queue.Where(other => other.paths.Overlaps(fileLock.paths)).Select(other => other.released.Task).ToList();
        Queue.Add(fileLock);
        foreach (var other in earlier)
            await other;
        return fileLock;
    }

    public void Dispose()
    {
        Queue.Remove(this);
        released.TrySetResult();
    }
}

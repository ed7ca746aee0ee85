using Pivran.Data;

namespace Pivran.Manager.Home;

/// <summary>
/// Reads a list page by page and gives each item once, though the order changes meanwhile: what a child has finished moves to
/// the end, what was deleted is gone, and the later items move up. Every list that is filled page by page reads through this.
/// </summary>
/// <param name="read">Gives the page of that number, from 1, and of that size.</param>
public sealed class PageReader<T>(int size, Func<int, int, CancellationToken, Task<ContentPage<T>>> read)
    where T : class, IUnique<string>
{
    const double SECONDS_BETWEEN_TRIES = 3;

    /// <summary>Whether each item was finished when it was given. Of all changes only that one moves an item.</summary>
    readonly Dictionary<string, bool> given = [];

    int nextPage = 1;
    double nextTryAt;

    public bool HasMore { get; private set; } = true;

    /// <summary>There is more to read, and the last try has not just failed: each bit of scrolling asks for more.</summary>
    public bool IsReady => HasMore && Clock.RealTime >= nextTryAt;

    /// <summary>The list has been read to its end without a single item.</summary>
    public bool FoundNothing => !HasMore && given.Count == 0;

    public void Restart()
    {
        given.Clear();
        nextPage = 1;
        nextTryAt = 0;
        HasMore = true;
    }

    /// <summary>Gives a page's worth of items, or the last ones. After a failure or a cancellation they are still to come.</summary>
    public async Task<List<T>> ReadNext(CancellationToken visit)
    {
        var firstPage = nextPage;
        var pages = 0;
        var hasMore = HasMore;
        List<T> unseen = [];
        while (hasMore && unseen.Count < size)
        {
            var page = await Read(firstPage + pages, visit);
            unseen.AddRange(page.Items.Where(item => !given.ContainsKey(item.Id)));
            hasMore = page.HasMore;
            pages++;
        }

        nextPage += pages;
        HasMore = hasMore;
        return Give(unseen);
    }

    /// <summary>The items that have not been given yet, each once. From now on they have.</summary>
    public List<T> Give(IEnumerable<T> items) => [.. items.Where(item => given.TryAdd(item.Id, IsFinished(item)))];

    /// <summary>Finds those that were finished, or begun anew, since they were given: their places are elsewhere now.</summary>
    public List<T> FindMoved(IEnumerable<T> shown)
    {
        var moved = shown.Where(item => given.TryGetValue(item.Id, out var was) && was != IsFinished(item)).ToList();
        foreach (var item in moved)
            given[item.Id] = IsFinished(item);
        if (moved.Count > 0)
            CloseGaps(moved.Count);
        return moved;
    }

    /// <summary>So many of the given items have left their places, and the later ones have moved up.</summary>
    public void CloseGaps(int count)
    {
        nextPage = Math.Max(1, nextPage - (count + size - 1) / size);
        nextTryAt = 0;
    }

    /// <summary>The items are no longer shown: a later page may give them again.</summary>
    public void TakeBack(List<T> items) => items.ForEach(item => given.Remove(item.Id));

    async Task<ContentPage<T>> Read(int page, CancellationToken visit)
    {
        try
        {
            var answer = await read(page, size, visit);
            visit.ThrowIfCancellationRequested();
            return answer;
        }
        catch (Exception error) when (error is not OperationCanceledException && !visit.IsCancellationRequested)
        {
            nextTryAt = Clock.RealTime + SECONDS_BETWEEN_TRIES;
            throw;
        }
    }

    static bool IsFinished(T item) => item is DataContentItem { IsCompleted: true };
}

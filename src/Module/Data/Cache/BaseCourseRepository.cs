using Pivran.Data.UserData;

namespace Pivran.Data;

/// <summary>
/// Keeps one object for each content id, so that a flag changed on an item shows in every list at once,
/// and tells each consumer which items have changed since it last looked. Main thread only.
/// </summary>
public class BaseCourseRepository<TKey, TItem>(UserDataManager userDataManager)
    where TKey : notnull where TItem : class, IUnique<TKey>
{
    protected readonly Dictionary<TKey, TItem> cache = [];
    protected readonly UserDataManager userDataManager = userDataManager;

    readonly Dictionary<string, int> consumerLastRefreshVersions = [];
    readonly Dictionary<string, HashSet<TKey>> consumerPendingChangedIds = [];
    int dataVersion;
    int clearings;
    int? owner;

    /// <summary>Never reads the database.</summary>
    public TItem? GetById(TKey? id) => id == null ? null : cache.GetValueOrDefault(id);

    /// <summary>The cached object for each row. A row whose id is known is dropped, so flags changed in memory stay.</summary>
    public List<TItem> ProcessAndCacheItems(IEnumerable<TItem>? itemsFromDb) =>
        [.. (itemsFromDb ?? []).Select(row => cache.TryAdd(row.Id, row) ? row : cache[row.Id])];

    public void NotifyDataChanged(TKey itemId)
    {
        if (GetById(itemId) == null) return;

        dataVersion++;
        foreach (var pending in consumerPendingChangedIds.Values) pending.Add(itemId);
    }

    public void RegisterConsumer(string consumerId)
    {
        consumerLastRefreshVersions[consumerId] = 0;
        consumerPendingChangedIds.TryAdd(consumerId, []);
    }

    public void UnregisterConsumer(string consumerId)
    {
        consumerLastRefreshVersions.Remove(consumerId);
        consumerPendingChangedIds.Remove(consumerId);
    }

    public bool HasPendingUpdates(string consumerId) =>
        !consumerLastRefreshVersions.TryGetValue(consumerId, out var seen) || seen < dataVersion;

    public void MarkConsumerRefreshed(string consumerId) => consumerLastRefreshVersions[consumerId] = dataVersion;

    public List<TKey> GetAndClearPendingChangedIdsForConsumer(string consumerId)
    {
        if (!consumerPendingChangedIds.TryGetValue(consumerId, out var pending)) return [];

        List<TKey> changed = [.. pending];
        pending.Clear();
        return changed;
    }

    /// <summary>Forgets the items; the consumers and their pending ids stay.</summary>
    public void ClearCache()
    {
        cache.Clear();
        clearings++;
    }

    /// <summary>
    /// Merges the rows of a query that has just been started. Rows carry one child's flags, so those that were asked for before
    /// the last clearing, or for a child who is not the active one, reach their caller but neither enter nor meet the cache.
    /// </summary>
    protected async Task<List<TItem>> Cached(int profileId, Task<List<TItem>> query)
    {
        var clearingsAtStart = clearings;
        var rows = await query;
        if (clearings != clearingsAtStart || profileId != User.UserData.ProfileID) return rows;

        // A boot that is run again can bring another child without any event.
        if (owner != null && owner != profileId) cache.Clear();
        owner = profileId;
        return ProcessAndCacheItems(rows);
    }
}

namespace Pivran.Course;

/// <summary>Remembers for each home tab whether it must reload before it is shown again.</summary>
sealed class RefreshFlags(string tag, params string[] keys)
{
    readonly TaggedLog log = new(tag);

    readonly Dictionary<string, bool> stateNeedsRefresh = keys.ToDictionary(key => key, _ => false);

    public void MarkAll()
    {
        foreach (var key in keys)
            stateNeedsRefresh[key] = true;
        log.Info("All states marked for refresh");
    }

    public bool IsSet(string key)
    {
        if (!stateNeedsRefresh.TryGetValue(key, out var flag))
        {
            log.Warning($"Unknown state key: {key}");
            return false;
        }

        log.Info($"State {key} needs refresh: {flag}");
        return flag;
    }

    public void Clear(string key)
    {
        if (!stateNeedsRefresh.ContainsKey(key))
        {
            log.Warning($"Cannot mark unknown state key as refreshed: {key}");
            return;
        }

        stateNeedsRefresh[key] = false;
        log.Info($"State {key} marked as refreshed");
    }
}

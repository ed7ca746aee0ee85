namespace Pivran.Course;

/// <summary>Remembers for each home tab whether it must reload before it is shown again.</summary>
sealed class RefreshFlags(string tag, params string[] keys)
{
    readonly Dictionary<string, bool> stateNeedsRefresh = keys.ToDictionary(key => key, _ => false);

    public void MarkAll()
    {
        foreach (var key in keys)
            stateNeedsRefresh[key] = true;
        DebugPivran.Log(() => $"{tag} All states marked for refresh");
    }

    public bool IsSet(string key)
    {
        if (!stateNeedsRefresh.TryGetValue(key, out var flag))
        {
            DebugPivran.LogWarning(() => $"{tag} Unknown state key: {key}");
            return false;
        }

        DebugPivran.Log(() => $"{tag} State {key} needs refresh: {flag}");
        return flag;
    }

    public void Clear(string key)
    {
        if (!stateNeedsRefresh.ContainsKey(key))
        {
            DebugPivran.LogWarning(() => $"{tag} Cannot mark unknown state key as refreshed: {key}");
            return;
        }

        stateNeedsRefresh[key] = false;
        DebugPivran.Log(() => $"{tag} State {key} marked as refreshed");
    }
}

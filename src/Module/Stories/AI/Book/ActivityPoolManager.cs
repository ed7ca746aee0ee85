using PivranBase.Pool;

namespace Pivran.Manager.Story.AIStory;

[Scene]
public sealed class AIPagePrefabMapping
{
    public AIPageType PageType { get; set; }
    public AIBasePage? PagePrefab { get; set; }
}

/// <summary>Keeps page views for reuse, by the type of page that they show.</summary>
public sealed class ActivityPoolManager : Component
{
    static readonly TaggedLog log = new("[ActivityPoolManager]");

    [Scene] List<AIPagePrefabMapping> pagePrefabMappings = [];
    [Scene] int defaultPoolCapacity = 2, maxPoolSize = 5;

    readonly Dictionary<AIPageType, Pool<AIBasePage>> pools = [];

    public AIBasePage? Get(AIPageType type)
    {
        if (pools.TryGetValue(type, out var pool)) return pool.ObjectPool.Get();
        log.Error($"No pool found for page type: {type}. Cannot get instance.");
        return null;
    }

    /// <summary>Only views of plain story pages are used again: an activity never outlives its page.</summary>
    public void Release(AIBasePage? page)
    {
        if (page is null) return;
        if (page.PageData.HasOverlay) page.Owner.Destroy();
        else pools[AIPageType.Story].ObjectPool.Release(page);
    }

    protected override void OnWake()
    {
        foreach (var mapping in pagePrefabMappings)
        {
            if (mapping.PagePrefab is not { } template) continue;
            var pool = pools[mapping.PageType] = new Pool<AIBasePage>();
            pool.Init(template, defaultPoolCapacity, maxPoolSize);
        }
    }
}

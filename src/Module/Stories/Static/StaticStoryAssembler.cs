using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StaticStoryAssembler(IStaticStoryDataProvider provider, int totalPageCount, IBookModeController mode)
    : PageAssembler<StaticStoryPage>(new StaticStoryContentManager(provider, totalPageCount, CacheWindowSize), mode)
{
    protected override void LogInitialization()
    {
        if (!IsInitialized) Log.Error("[ASSEMBLER] Initialization failed");
    }
}

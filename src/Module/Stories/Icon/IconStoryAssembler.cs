using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class IconStoryAssembler(IStoryContentDataProvider provider, int totalPageCount, IBookModeController mode)
    : PageAssembler<IconStoryPage>(new StoryContentManager(provider, totalPageCount, CacheWindowSize), mode)
{
    protected override string ViewName => $"a {nameof(IconPageView)}";

    protected override void LogInitialization()
    {
        if (IsInitialized) DebugPivran.Log(() => "[ICON_ASSEMBLER] Initialization successful");
        else DebugPivran.LogError(() => "[ICON_ASSEMBLER] Initialization failed");
    }
}

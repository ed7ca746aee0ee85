using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class IconStoryAssembler(IStoryContentDataProvider provider, int totalPageCount, IBookModeController mode)
    : PageAssembler<IconStoryPage>(new StoryContentManager(provider, totalPageCount, CacheWindowSize), mode)
{
    static readonly TaggedLog log = new("[ICON_ASSEMBLER]");

    protected override string ViewName => $"a {nameof(IconPageView)}";

    protected override void LogInitialization()
    {
        if (IsInitialized) log.Info("Initialization successful");
        else log.Error("Initialization failed");
    }
}

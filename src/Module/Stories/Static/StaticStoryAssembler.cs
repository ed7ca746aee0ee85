/*
 * Builds the static page cache from the provider, page count and window size for the shared
 * assembler, and logs an error if initialization did not succeed.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class StaticStoryAssembler(IStaticStoryDataProvider provider, int totalPageCount, IBookModeController mode)
    : PageAssembler<StaticStoryPage>(new StaticStoryContentManager(provider, totalPageCount, CacheWindowSize), mode)
{
    static readonly TaggedLog log = new("[ASSEMBLER]");

    protected override void LogInitialization()
    {
        if (!IsInitialized) log.Error("Initialization failed");
    }
}

/*
 * Supplies what the shared picture story screen needs for static stories: the source of the pages
 * and the controllers for reading, silent reading and speaking. Opening a story finds its bundle
 * path, loads the manifest and returns a PageSource. If the path or the manifest is missing, the
 * result is null.
 */
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>The screen of static stories: painted pages with narrated text.</summary>
public class StaticStoryController : PictureStoryController
{
    protected override string LogTag => "[STORY_CONTROLLER]";

    protected override async Task<PageSource?> OpenPages(DataStory story) =>
        BundlePathOf(story) is { } bundlePath ? await OpenPages(bundlePath, story.StoryId) : null;

    /// <param name="storyId">What the names of the page files begin with.</param>
    protected static async Task<PageSource?> OpenPages(string bundlePath, string storyId)
    {
        var provider = new BundleBasedStaticStoryDataProvider(bundlePath, storyId);
        // The page count is needed before an assembler can be built. The content manager asks this
        // same provider for the manifest again when it opens.
        if (await provider.LoadManifestAsync() is not { TotalPageCount: var pageCount }) return null;
        // The assembler is built only when this function is called with a mode, and it reuses the
        // provider opened above.
        return new PageSource(pageCount, mode => new StaticStoryAssembler(provider, pageCount, mode));
    }

    protected override NarratedReadingMode CreateReadingMode() => new StaticStoryReadingController(bookController);

    protected override SilentReadingMode CreateSilentMode() => new StaticStorySilentReadingController(bookController);

    protected override IBookModeController CreateSpeakingMode(SpeakingInteractionController panel) =>
        new StaticStorySpeakingController(bookController, panel);
}

public sealed class StaticStoryBookController : PictureBookController;

/// <summary>
/// Nothing is overridden here, so a change to NarratedReadingMode reaches static stories directly.
/// </summary>
public sealed class StaticStoryReadingController(PictureBookController book) : NarratedReadingMode(book);

public sealed class StaticStorySilentReadingController(PictureBookController book) : SilentReadingMode(book);

using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>The screen of static stories: painted pages with narrated text.</summary>
public sealed class StaticStoryController : PictureStoryController
{
    protected override string LogTag => "[STORY_CONTROLLER]";

    protected override async Task<PageSource?> OpenPages(DataStory story)
    {
        if (BundlePathOf(story) is not { } bundlePath) return null;
        var provider = new BundleBasedStaticStoryDataProvider(bundlePath, story.StoryId);
        if (await provider.LoadManifestAsync() is not { TotalPageCount: var pageCount }) return null;
        return new PageSource(pageCount, mode => new StaticStoryAssembler(provider, pageCount, mode));
    }

    protected override NarratedReadingMode CreateReadingMode() => new StaticStoryReadingController(bookController);

    protected override SilentReadingMode CreateSilentMode() => new StaticStorySilentReadingController(bookController);

    protected override IBookModeController CreateSpeakingMode(SpeakingInteractionController panel) =>
        new StaticStorySpeakingController(bookController, panel);
}

public sealed class StaticStoryBookController : PictureBookController;

public sealed class StaticStoryReadingController(PictureBookController book) : NarratedReadingMode(book);

public sealed class StaticStorySilentReadingController(PictureBookController book) : SilentReadingMode(book);

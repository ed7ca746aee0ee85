using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

/// <summary>The screen of icon stories: picture books in whose text pictures stand for some of the words.</summary>
public sealed class IconStoryController : PictureStoryController
{
    protected override string LogTag => "[ICON_STORY_CONTROLLER]";

    protected override async Task<PageSource?> OpenPages(DataStory story)
    {
        if (BundlePathOf(story) is not { } bundlePath) return null;
        var provider = new BundleBasedIconStoryDataProvider(bundlePath, story.StoryId);
        if (await provider.LoadManifestAsync() is not { TotalPageCount: var pageCount }) return null;
        return new PageSource(pageCount, mode => new IconStoryAssembler(provider, pageCount, mode));
    }

    protected override NarratedReadingMode CreateReadingMode() => new IconStoryReadingController(bookController);

    protected override SilentReadingMode CreateSilentMode() => new IconStorySilentReadingController(bookController);

    protected override IBookModeController CreateSpeakingMode(SpeakingInteractionController panel) =>
        new IconStorySpeakingController(bookController, panel);
}

public sealed class IconStoryReadingController(PictureBookController book) : NarratedReadingMode(book)
{
    /// <summary>A page without text never reports that it has been read, but a child must be shown the way on.</summary>
    public override bool IsWaitingForSwipe =>
        base.IsWaitingForSwipe || (currentPageView is { TextBlockCount: 0 } && !IsPaused && !IsStopped);

    protected override bool ResumesForNextBlock => false;
}

public sealed class IconStorySilentReadingController(PictureBookController book) : SilentReadingMode(book);

public sealed class IconStorySpeakingController(PictureBookController book, SpeakingInteractionController panel)
    : SpeakingMode(book, panel)
{
    protected override void HandleFlipPage(bool isSwipeLeft)
    {
        Resume();
        base.HandleFlipPage(isSwipeLeft);
    }
}

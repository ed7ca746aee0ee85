using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

/// <summary>The screen of frame-animated stories: each page is narrated, and then its clips play.</summary>
public sealed class AnimationStoryController : PictureStoryController
{
    protected override string LogTag => "[ANIMATION_STORY_CONTROLLER]";

    protected override async Task<PageSource?> OpenPages(DataStory story)
    {
        if (BundlePathOf(story) is not { } bundlePath) return null;
        var provider = new BundleBasedAnimationStoryDataProvider(bundlePath, story.StoryId);
        if (await provider.LoadManifestAsync() is not { TotalPageCount: var pageCount }) return null;
        return new PageSource(pageCount, mode => new AnimationStoryAssembler(provider, pageCount, mode));
    }

    protected override NarratedReadingMode CreateReadingMode() => new AnimationStoryReadingController(bookController);

    protected override SilentReadingMode CreateSilentMode() => new AnimationStorySilentReadingController(bookController);

    protected override IBookModeController CreateSpeakingMode(SpeakingInteractionController panel) =>
        new AnimationStorySpeakingController(bookController, panel);
}

public sealed class AnimationStoryReadingController(PictureBookController book) : NarratedReadingMode(book);

public sealed class AnimationStorySilentReadingController(PictureBookController book) : SilentReadingMode(book)
{
    protected override void EnterPage(IPageView view)
    {
        (view as AnimationPageView)?.ShowAnimationImages();
        base.EnterPage(view);
    }
}

public sealed class AnimationStorySpeakingController(PictureBookController book, SpeakingInteractionController panel)
    : SpeakingMode(book, panel);

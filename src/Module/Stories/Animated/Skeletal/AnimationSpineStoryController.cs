/*
 * Opens a skeletal story and makes its modes of reading. OpenPages loads the manifest and returns
 * a source that builds an assembler for whichever mode it is given, while the Create methods
 * supply the modes, all around the same bookController. Silent reading is the one mode with
 * behaviour of its own here.
 */
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

/// <summary>The screen of skeletal stories, in which the movement on a page tells when its sentences are spoken.</summary>
public sealed class AnimationSpineStoryController : PictureStoryController
{
    protected override string LogTag => "[ANIMATION_SPINE_STORY_CONTROLLER]";

    protected override async Task<PageSource?> OpenPages(DataStory story)
    {
        if (BundlePathOf(story) is not { } bundlePath) return null;
        var provider = new BundleBasedAnimationSpineStoryDataProvider(bundlePath, story.StoryId);
        // The pattern fails only for a null manifest; a page count of zero still gives a source.
        if (await provider.LoadManifestAsync() is not { TotalPageCount: var pageCount }) return null;
        // The provider is captured, so assemblers made for different modes share it, and its
        // manifest is not loaded again here.
        return new PageSource(pageCount, mode => new AnimationSpineStoryAssembler(provider, pageCount, mode));
    }

    protected override NarratedReadingMode CreateReadingMode() => new AnimationSpineStoryReadingController(bookController);

    protected override SilentReadingMode CreateSilentMode() => new AnimationSpineStorySilentReadingController(bookController);

    protected override IBookModeController CreateSpeakingMode(SpeakingInteractionController panel) =>
        new AnimationSpineStorySpeakingController(bookController, panel);
}

/// <summary>
/// Adds nothing but its type, which AnimationSpinePageView checks in StartPageLifecycle before it
/// lets a skeleton's events drive the narration.
/// </summary>
public sealed class AnimationSpineStoryReadingController(PictureBookController book) : NarratedReadingMode(book);

/// <summary>A skeletal page hides its text until it is narrated, so this mode has to uncover it.</summary>
public sealed class AnimationSpineStorySilentReadingController(PictureBookController book) : SilentReadingMode(book)
{
    protected override void EnterPage(IPageView view)
    {
        var page = view as AnimationSpinePageView;
        // A view of another kind gives null here, and then only the base's work is done.
        page?.ShowSpineAnimations();
        page?.ShowCurrentTextBlock();
        base.EnterPage(view);
    }

    protected override void OnResetAnimationComplete(IPageView view)
    {
        (view as AnimationSpinePageView)?.ShowCurrentTextBlock();
        base.OnResetAnimationComplete(view);
    }
}

public sealed class AnimationSpineStorySpeakingController(PictureBookController book, SpeakingInteractionController panel)
    : SpeakingMode(book, panel);

using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>The screen of AI stories: picture books whose pages ask the child something. They are only ever narrated.</summary>
public sealed class AIStoryController : BaseStoryController
{
    [Scene] AIStoryBookController bookController;
    [Scene] ActivityPoolManager activityPoolManager;

    int totalPage;

    public override bool IsAtLastPage() => bookController.IsAtLastPage();

    public override int GetCurrentPageIndex() => bookController.CurrentPaper;

    public override int GetGetTotalPage() => totalPage;

    public override async Task StartStory(DataStory storyToRead, StoryMode mode, TYPE_PLAY_STORY typePlayStory, Action? callback)
    {
        BeginVisit(storyToRead, StoryMode.Reading, typePlayStory);
        if (await StartReadingStory(storyToRead)) callback?.Invoke();
        else NotifyStoryLoadFailed("load_manifest");
    }

    protected override void HandleAutoFlipToggled(bool isEnabled) =>
        (currentModeController as AIStoryReadingController)?.SetAutoFlip(isEnabled);

    // The end of the reading comes from the mode, through the base.
    protected override void OnEnable()
    {
        base.OnEnable();
        bookController.OnAttemptToFlipPastLastPage += HandleReadingComplete;
        bookController.OnPageFlipCompleted += HandlePageFlipCompleted;
        bookController.OnPageNarrationComplete += NotifyPageAudioComplete;
        bookController.OnTextBlockNarrationComplete += NotifyBlockAudioComplete;
        bookController.OnPageBlocksRegistered += RegisterPageBlocks;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        bookController.OnAttemptToFlipPastLastPage -= HandleReadingComplete;
        bookController.OnPageFlipCompleted -= HandlePageFlipCompleted;
        bookController.OnPageNarrationComplete -= NotifyPageAudioComplete;
        bookController.OnTextBlockNarrationComplete -= NotifyBlockAudioComplete;
        bookController.OnPageBlocksRegistered -= RegisterPageBlocks;
    }

    void HandlePageFlipCompleted(int newPageIndex) => OnPageFlipForTracking();

    /// <summary>False for a story without a single page to show.</summary>
    async Task<bool> StartReadingStory(DataStory story)
    {
        if (!Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var bundlePath)) return false;
        var provider = new BundleBasedAIStoryDataProvider(bundlePath);
        totalPage = await provider.GetTotalPageCountAsync();
        DestroyToken.ThrowIfCancellationRequested();
        story.TotalPageCount = totalPage;
        InitializeAudioTracker(story, totalPage);
        var reading = new AIStoryReadingController(bookController);
        UseMode(reading);
        await bookController.LoadStory(provider, new AIStoryAssembler(activityPoolManager, bookController), reading);
        BeginAttempt();
        return totalPage > 0;
    }
}

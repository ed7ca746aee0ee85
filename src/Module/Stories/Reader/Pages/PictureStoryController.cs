using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

/// <summary>The screen of a picture book. A story kind adds its page source and names its three reading modes.</summary>
public abstract class PictureStoryController : BaseStoryController
{
    TaggedLog log => field ??= new(LogTag);

    [Scene] protected PictureBookController bookController;

    int totalPage;

    /// <summary>What the kind's lines in the log begin with.</summary>
    protected abstract string LogTag { get; }

    public override bool IsAtLastPage() => bookController.IsAtLastPage();

    public override int GetCurrentPageIndex() => bookController.CurrentPaper;

    public override int GetGetTotalPage() => totalPage;

    public override async Task StartStory(DataStory storyToRead, StoryMode mode, TYPE_PLAY_STORY typePlayStory, Action? callback)
    {
        BeginVisit(storyToRead, mode, typePlayStory);
        var source = await OpenPages(storyToRead);
        DestroyToken.ThrowIfCancellationRequested();
        if (source is not { PageCount: > 0 })
        {
            log.Error("Failed to load story manifest. Cannot proceed.");
            NotifyStoryLoadFailed("load_manifest");
            return;
        }

        storyToRead.TotalPageCount = totalPage = source.PageCount;
        var modeController = SetUpMode(mode);
        UseMode(modeController);
        var assembler = source.CreateAssembler(modeController);
        await assembler.InitializeAsync();
        DestroyToken.ThrowIfCancellationRequested();
        if (!assembler.IsInitialized)
        {
            log.Error("Failed to initialize story assembler");
            NotifyStoryLoadFailed("initialize_assembler");
            return;
        }

        if (mode == StoryMode.Reading) InitializeAudioTracker(storyToRead, totalPage);
        await bookController.LoadStory(storyToRead, assembler, modeController, bookController.FrontPage, bookController.BackPage);
        if (IsFilmed) FilmOncePageIsSeen().Forget();
        BeginAttempt();
        callback?.Invoke();
    }

    /// <summary>Reads the story's manifest; none if it cannot be read.</summary>
    protected abstract Task<PageSource?> OpenPages(DataStory story);

    protected abstract NarratedReadingMode CreateReadingMode();

    protected abstract SilentReadingMode CreateSilentMode();

    protected abstract IBookModeController CreateSpeakingMode(SpeakingInteractionController panel);

    /// <summary>Where the story's bundle lies; none if its name, which comes from the server, leads out of the folder.</summary>
    protected string? BundlePathOf(DataStory story)
    {
        if (!Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var path)) return null;
        log.Info($"Bundle path: {path}");
        return path;
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        bookController.OnPageFlipCompleted += HandlePageFlipCompleted;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        bookController.OnPageFlipCompleted -= HandlePageFlipCompleted;
    }

    protected override void HandleAutoFlipToggled(bool isEnabled) =>
        (currentModeController as NarratedReadingMode)?.SetAutoFlip(isEnabled);

    async Task FilmOncePageIsSeen()
    {
        await Transition.UntilOpen(DestroyToken);
        StartScreenRecording(includeMic: true);
    }

    void HandlePageFlipCompleted(int newPageIndex) => OnPageFlipForTracking();

    void HandlePageNarrationComplete(int pageIndex) => NotifyPageAudioComplete(pageIndex);

    void HandleTextBlockNarrationComplete(int pageIndex, int blockIndex) => NotifyBlockAudioComplete(pageIndex, blockIndex);

    void HandlePageBlocksRegistered(int pageIndex, int totalBlocks) => RegisterPageBlocks(pageIndex, totalBlocks);

    IBookModeController SetUpMode(StoryMode mode)
    {
        speakingMenu?.SetActive(mode == StoryMode.Speaking);
        bookController.SetBlockElementInteractions(IsFilmed);
        if (IsFilmed) storyScreenRecorder?.Initialize(Camera.Main);

        switch (mode)
        {
            case StoryMode.Reading:
                var reading = CreateReadingMode();
                reading.OnPageNarrationCompleteRequested += HandlePageNarrationComplete;
                reading.OnTextBlockNarrationCompleteRequested += HandleTextBlockNarrationComplete;
                reading.OnPageBlocksRegistered += HandlePageBlocksRegistered;
                return reading;
            case StoryMode.Speaking when speakingInteractionController is not null:
                controlMenu?.HideAutoFlippingToggle();
                return CreateSpeakingMode(speakingInteractionController);
            case StoryMode.SpeakingWithNarration:
                return CreateReadingMode();
            case StoryMode.SpeakingWithoutNarration:
                return CreateSilentMode();
            default:
                throw new NotSupportedException($"{GetType().Name} cannot be opened in the mode {mode}.");
        }
    }

    /// <summary>An opened story: how long it is, and how its pages get into the book.</summary>
    protected sealed record PageSource(int PageCount, Func<IBookModeController, IPageAssembler> CreateAssembler);
}

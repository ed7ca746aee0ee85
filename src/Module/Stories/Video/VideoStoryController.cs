using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using PivranBase.Observer;

namespace Pivran.Manager.Story.VideoStory;

/// <summary>The screen of video stories: one video, cut into pages by frame numbers.</summary>
public sealed class VideoStoryController : BaseStoryController
{
    static readonly TaggedLog log = new("[VIDEO_STORY]");

    [Scene] VideoStoryBookController bookController;

    int totalPage;

    public override bool IsAtLastPage() => bookController.IsAtLastPage();

    public override int GetCurrentPageIndex() => bookController.CurrentPaper;

    public override int GetGetTotalPage() => totalPage;

    public override async Task StartStory(DataStory storyToRead, StoryMode mode, TYPE_PLAY_STORY typePlayStory, Action? callback)
    {
        BeginVisit(storyToRead, mode, typePlayStory);
        if (CreateDataProvider(storyToRead) is not { } provider)
        {
            NotifyStoryLoadFailed("create_provider");
            return;
        }

        var manifest = await provider.LoadManifestAsync();
        DestroyToken.ThrowIfCancellationRequested();
        if (manifest is not { TotalPageCount: > 0 })
        {
            log.Error("Failed to load video story manifest");
            NotifyStoryLoadFailed("load_manifest");
            return;
        }

        storyToRead.TotalPageCount = totalPage = manifest.TotalPageCount;
        if (mode == StoryMode.Reading) InitializeAudioTracker(storyToRead, totalPage);
        var modeController = CreateModeController(mode);
        UseMode(modeController);
        await InitializeMediaAndLoadContent(storyToRead, provider, modeController);
        BeginAttempt();
        callback?.Invoke();
    }

    protected override void OnEnable()
    {
        base.OnEnable();
        bookController.OnPageFlipCompleted += HandlePageFlipCompleted;
        bookController.OnPageBlocksRegistered += RegisterPageBlocks;
        bookController.OnSliceHeard += NoteSliceHeard;
        bookController.OnPlaybackFailed += HandlePlaybackFailed;
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        bookController.OnPageFlipCompleted -= HandlePageFlipCompleted;
        bookController.OnPageBlocksRegistered -= RegisterPageBlocks;
        bookController.OnSliceHeard -= NoteSliceHeard;
        bookController.OnPlaybackFailed -= HandlePlaybackFailed;
    }

    protected override void HandleAutoFlipToggled(bool isEnabled) =>
        (currentModeController as VideoStoryReadingController)?.SetAutoFlip(isEnabled);

    /// <summary>None also if the bundle's name, which comes from the server, leads out of the folder.</summary>
    static BundleBasedVideoStoryDataProvider? CreateDataProvider(DataStory story)
    {
        if (!int.TryParse(story.Id, out var id))
        {
            log.Error($"Invalid story ID: {story.Id}");
            return null;
        }

        return Files.TryWithin(StaticStorage.StoryDownload.Bundles, story.BundleFileName, out var path) ? new(path, id) : null;
    }

    IBookModeController CreateModeController(StoryMode mode)
    {
        speakingMenu?.SetActive(mode == StoryMode.Speaking);
        if (mode == StoryMode.Speaking && speakingInteractionController is { } panel)
        {
            controlMenu?.HideAutoFlippingToggle();
            return new VideoStorySpeakingController(bookController, panel);
        }

        var reading = new VideoStoryReadingController(bookController);
        reading.OnPageNarrationCompleteRequested += NotifyPageAudioComplete;
        return reading;
    }

    async Task InitializeMediaAndLoadContent(DataStory story, IVideoStoryContentDataProvider provider, IBookModeController mode)
    {
        bookController.InitializePlayers(provider.GetVideoPath());
        if (!await bookController.WaitUntilMediaReady(DestroyToken))
            log.Error($"Media for story {story.Id} was not confirmed ready; continuing anyway, playback may fail to start");

        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.PLAY_MUSIC, provider.GetBackgroundMusic(), null, 1, true));
        var assembler = new VideoStoryAssembler(provider, bookController);
        await bookController.LoadStory(story, assembler, mode, bookController.FrontPage, bookController.BackPage);
    }

    void HandlePageFlipCompleted(int newPageIndex) => OnPageFlipForTracking();

    void NoteSliceHeard(int pageIndex) => NotifyBlockAudioComplete(pageIndex, blockIndex: 0);

    void HandlePlaybackFailed()
    {
        log.Error($"Playback failed for story {currentStory?.Id}; exiting story as incomplete");
        var player = bookController.GetActiveMediaPlayer();
        var failure = player switch
        {
            { Error: VideoError.NoDecoder } => OpenFailure.NoDecoder,
            { HasControl: false } => OpenFailure.DamagedDownload,
            _ => OpenFailure.OtherInStory,
        };

        // A download keeps the video that is there, so a damaged one has to go.
        if (failure == OpenFailure.DamagedDownload && int.TryParse(currentStory?.Id, out var id))
            VideoStoryBundleHelper.DiscardSavedVideo(id);
        CloseBook(CreateStoryEndData(showCup: false) with { IsCompleted = false, Failure = failure });
    }
}

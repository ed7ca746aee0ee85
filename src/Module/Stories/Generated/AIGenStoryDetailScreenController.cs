using Pivran.Config;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AIStories;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.Shared;
using Pivran.Model;
using Pivran.Support;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Generated;

/// <summary>One of "My stories" before it is read: it offers the download, and then the reading.</summary>
public sealed class AIGenStoryDetailScreenController : ScreenServiceController
{
    const string Tag = "[AIGenStoryDetailScreenController]";

    static readonly TaggedLog log = new(Tag);

    [Scene] Image thumbnailImage;
    [Scene] Text titleText, authorNameText, illustratorNameText;
    [Scene] AIGenStoryReadButton readButton;
    [Scene] AIGenStoryDownloadButton downloadButton;
    [Scene] TrackableButton shareButton, backButton;

    /// <summary>He comes once the story is on the device.</summary>
    [Scene] ZurActivityAnimator zurAnimator;

    [Scene] TextAsset animationJson;

    readonly AIGenStoryDownloadManager downloadManager = new();
    AIGenStory currentStoryData;
    Thumbnail? thumbnail;

    public override string ScreenKey => "tarnel_screen_ai_gen_story_detail";

    /// <summary>The server may leave the name out, and the story is this child's own.</summary>
    string ProfileName => currentStoryData.ProfileName is { Length: > 0 } name ? name : UserData.ProfileName ?? "";

    public void SetStoryData(AIGenStory story)
    {
        currentStoryData = story;
        titleText.Value = story.Title ?? "";
        authorNameText.Value = illustratorNameText.Value = ProfileName;
        thumbnail ??= new(thumbnailImage, thumbnailImage.Sprite, ImageHelper.ImageType.Story, Tag)
        {
            FailureText = "Error loading thumbnail from url",
        };
        thumbnail.Show(story.ThumbnailUrl);
        downloadButton.SetStoryData(story);
        zurAnimator.LoadAnimationData(animationJson);
        UpdateButtonsVisibility(IsStoryDownloaded(story));

        // Asking for a download that still runs joins it.
        if (story is { ZipPath: null, Id: { } id } && AIGenStoryDownloadManager.Downloads.Find(id) is not null)
            downloadButton.SetState(DownloadButtonState.Downloading);
    }

    /// <summary>The samples are not the child's to share.</summary>
    public void TryToShowTooltip()
    {
        if (IsOwnStory(currentStoryData) && !TooltipHelper.Instance.HasTooltipFlowCompleted(TooltipIds.AIGenStoryShareTooltip))
            TooltipHelper.Instance.RequestShowTooltip(TooltipIds.AIGenStoryShareTooltip, DestroyToken);
    }

    /// <summary>A tap on the book itself, which is what a child tries who cannot read the buttons yet.</summary>
    public void OpenBook()
    {
        if (readButton.Owner.ActiveSelf)
            OnReadButtonClicked();
        else
            downloadButton.SetState(DownloadButtonState.Downloading);
    }

    protected override void OnWake()
    {
        readButton.SetOnClickedCallback(OnReadButtonClicked);
        downloadButton.OnDownloadRequested += StartDownload;
        backButton.OnClick += () => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.BackToStoryFromDetail));
        shareButton.OnClick += Share;
        downloadManager.OnDownloadStarted += id => log.Info($"Download started for story {id}");
        downloadManager.OnDownloadProgress += HandleProgress;
        downloadManager.OnDownloadCompleted += HandleCompleted;
        downloadManager.OnDownloadFailed += HandleFailed;
        downloadManager.OnDownloadCanceled += HandleCanceled;
    }

    /// <summary>A download goes on without its screen.</summary>
    protected override void OnDestroy()
    {
        downloadManager.OnDownloadProgress -= HandleProgress;
        downloadManager.OnDownloadCompleted -= HandleCompleted;
        downloadManager.OnDownloadFailed -= HandleFailed;
        downloadManager.OnDownloadCanceled -= HandleCanceled;
        thumbnail?.Dispose();
    }

    static void Share()
    {
        if (!PopupHelper.Instance.IsBusy())
            PopupHelper.Instance.ShowPopup<PopupAIGenstoryShare>();
    }

    /// <summary>Looks for the story's downloaded files, and sets its path to them.</summary>
    static bool IsStoryDownloaded(AIGenStory story)
    {
        story.ZipPath = AIGenStoryFolder.Find(story.Id);
        return story.ZipPath is not null;
    }

    static bool IsOwnStory(AIGenStory story) => story.UserId == $"{UserData.UserID}";

    void UpdateButtonsVisibility(bool isDownloaded)
    {
        readButton.Owner.SetActive(isDownloaded);
        downloadButton.Owner.SetActive(!isDownloaded);
        zurAnimator.SetVisible(isDownloaded);
        if (isDownloaded)
        {
            readButton.SetState(ReadButtonState.ReadyToPlay);
            zurAnimator.Initialize(ZurAnimationState.Intro, () => zurAnimator.TransitionToState(ZurAnimationState.Idle));
        }
        else
        {
            downloadButton.SetState(DownloadButtonState.ReadyToDownload);
        }
    }

    void StartDownload()
    {
        log.Info($"Starting download for story {currentStoryData.Id}");
        downloadManager.StartDownload(currentStoryData, isPriority: false);
    }

    void HandleProgress(string id, float fraction) => downloadButton.UpdateDownloadProgress(fraction);

    void HandleCompleted(string id, string folder)
    {
        log.Info($"Download completed for story {id} at {folder}");
        currentStoryData.ZipPath = folder;
        DoubleTapGuard.Raise();
        UpdateButtonsVisibility(isDownloaded: true);
    }

    void HandleFailed(string id, string message)
    {
        log.Error($"Download failed for story {id}: {message}");
        downloadButton.ShowDownloadFailed();
    }

    void HandleCanceled(string id)
    {
        log.Info($"Download canceled for story {id}");
        UpdateButtonsVisibility(isDownloaded: false);
    }

    void OnReadButtonClicked()
    {
        var story = currentStoryData;
        EventTrackingHelper.Instance.PushEventAIGenStoryReadClick(story.Id, story.Title, AIGenStoryConfig.IsComingSoon);
        if (!IsStoryDownloaded(story))
        {
            log.Error("Story folder not found at: "
                + $"{Path.Combine(StaticStorage.StoryDownload.GenStoryZips, story.Id ?? "")}. Please download the story first.");
            UpdateButtonsVisibility(isDownloaded: false);
            return;
        }

        if (IsOwnStory(story))
            AIGenStoryNewTag.MarkRead(story.Id);
        else
            log.Info($"Story {story.Id} is not the user's own, read not counted");
        var request = new StoryFunctionData(ConvertAIGenStoryToDataStory(story), StoryMode.Reading, TYPE_PLAY_STORY.STORY_MAIN);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryButtonFunction, request));
    }

    DataStory ConvertAIGenStoryToDataStory(AIGenStory story) => new()
    {
        Id = story.Id!,
        StoryId = story.Id!,
        Title = story.Title ?? "",
        ThumbnailUrl = story.ThumbnailUrl ?? "",
        WrittenBy = ProfileName,
        IllustratedBy = ProfileName,
        Level = StoryLevel.All,
        StoryType = StoryType.AIGenStory,
        IsDownloaded = true,
        TitleAudioPath = story.AudioUrl ?? "",
    };
}

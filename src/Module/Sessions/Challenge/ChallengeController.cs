using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Core;
using Pivran.Localization.SmartString;
using Pivran.Manager.Home.Story;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.ReadingChallenge;

/// <summary>
/// The screen of the ten-story challenge. It records nothing itself: it goes on listening while it is hidden, and reads the
/// stored progress anew whenever one of its books is closed.
/// </summary>
public sealed partial class ChallengeController : Component,
    EventListener<ButtonChannel>, EventListener<ProfileChangedEvent>, EventListener<CourseStateChangedChannel>
{
    public const int TOTAL_STORIES = 10, TOTAL_GIFTS = 6;
    static readonly TaggedLog log = new("[ChallengeController]");

    [Scene] Button buttonClose, certificateButton;
    [Scene] LocalizedSmartString textChallengeProgress;
    [Scene] StoryItemController[] storyItems;
    [Scene] GiftBoxController[] giftBoxes;
    [Scene] Sprite[] giftSprites = [];
    [Scene] PineTreeController pineTreeController;
    [Scene] ScrollArea storyScrollRect;

    readonly Dictionary<string, int> lessonIdToIndex = [];
    List<DataStory> challengeStories = [];
    ChallengeProgress challengeProgress = new();

    /// <summary>The book that the child is in. On the shelves the same story does not count for the challenge.</summary>
    string? openBookId;
    bool shouldReloadOnNextHome;
    int lastKnownProfileId = -1;

    bool ShowsAnotherChild => shouldReloadOnNextHome || lastKnownProfileId != UserData.ProfileID;

    /// <summary>False as long as the database does not hold exactly ten challenge stories.</summary>
    bool HasBooks => lessonIdToIndex.Count > 0;

    /// <summary>False after a boot that has brought another choice of stories.</summary>
    bool HasTheseBooks =>
        challengeStories.Index().All(story => lessonIdToIndex.GetValueOrDefault(story.Item.Id, -1) == story.Index);

    public ChallengeProgress GetProgress() => challengeProgress;

    public Sprite? GetGiftSprite(int giftIndex) => giftSprites.ElementAtOrDefault(giftIndex);

    public bool CanUnlockStory(int storyIndex) => storyIndex == 0 || challengeProgress.IsStoryCompleted(storyIndex - 1);

    public bool CanOpenGift(int giftIndex) =>
        ReadingChallengeProgressService.MeetsGiftRequirement(challengeProgress.GetCompletedStoriesCount(), giftIndex);

    /// <summary>Shows what is stored now, whether or not that story was finished.</summary>
    public void CompleteStory(int storyIndex)
    {
        if (storyIndex is < 0 or >= TOTAL_STORIES)
            return;

        RefreshChallengeProgress();
        RefreshUI();
        DebugPivran.Log(() =>
            $"Đã hoàn thành truyện {storyIndex + 1}. Tổng: {challengeProgress.GetCompletedStoriesCount()}/{TOTAL_STORIES}");
        if (storyIndex + 1 == TOTAL_STORIES)
            EventTrackingHelper.Instance.PushEventReadingChallengeCompletedAll();
    }

    /// <summary>For maintenance: deletes the current child's progress in the challenge.</summary>
    public void ResetChallenge()
    {
        foreach (var story in challengeStories)
        {
            if (UserData.ProfileID > 0 && int.TryParse(story.Id, out var id))
                SyncDataManager.Instance.DeleteReadingChallengeStoryProgress(id, UserData.ProfileID);
        }

        Reload();
        DebugPivran.Log(() => "Challenge đã được reset!");
    }

    public void OnMMEvent(ButtonChannel button)
    {
        if (button is { TypeOfButton: TypeButton.StoryCloseBook, Data: StoryEndData end })
            HandleStoryCompletedFromChallenge(end);
    }

    public void OnMMEvent(ProfileChangedEvent change)
    {
        ReadingChallengeProgressService.ResetCachedProgress();
        lessonIdToIndex.Clear();
        shouldReloadOnNextHome = true;
        if (change.NewProfileId != lastKnownProfileId)
            pendingGiftPopupQueue.Clear();
    }

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        if (change.StateName
            is not (StateName.None or StateName.StoryDetail or StateName.StoryLearning or StateName.StoryListActivity))
            openBookId = null;
        if (change.StateName == HomeConfig.StoryHome && ShowsAnotherChild)
            Reload();
    }

    protected override void OnWake()
    {
        buttonClose.Clicked += OnCloseButtonClicked;
        certificateButton.Clicked += OnCertificateButtonClicked;
        foreach (var tile in storyItems)
            tile.OnStoryClicked += HandleStoryItemClicked;
        foreach (var (index, box) in giftBoxes.Index())
            box.OnGiftOpened += _ => OnGiftBoxOpened(index);

        this.ObserverStartListening<ButtonChannel>();
        this.ObserverStartListening<ProfileChangedEvent>();
        this.ObserverStartListening<CourseStateChangedChannel>();
    }

    /// <summary>
    /// The child may have changed without passing the story home, and the host may have ended a story before its book closed.
    /// </summary>
    protected override void OnEnable()
    {
        LoadChallengeStories();
        if (ShowsAnotherChild || !HasTheseBooks)
        {
            Reload();
        }
        else
        {
            RefreshChallengeProgress();
            RefreshUI();
        }

        textChallengeProgress.AddEventStringChanged();
        ScrollToLatestUnlockedStory();
        ProcessPendingGiftPopups();
        TryShowChallengeRulesPopupOnce();
    }

    protected override void OnDisable() => textChallengeProgress.RemoveEventStringChanged();

    protected override void OnDestroy()
    {
        this.ObserverStopListening<ButtonChannel>();
        this.ObserverStopListening<ProfileChangedEvent>();
        this.ObserverStopListening<CourseStateChangedChannel>();
    }

    static void OnCloseButtonClicked() => ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.CloseReadingChallenge));

    void Reload()
    {
        ReadingChallengeProgressService.ResetCachedProgress();
        LoadChallengeStories();
        RefreshChallengeProgress();
        InitializeChallenge();
        shouldReloadOnNextHome = false;
        lastKnownProfileId = UserData.ProfileID;
    }

    void LoadChallengeStories() => Attempt.To("Lỗi khi load challenge stories: ", () =>
    {
        if (ReadingChallengeProgressService.FetchChallengeStories() is { Count: > 0 } stories)
            challengeStories = stories;
        else
            log.Warning("The database holds no challenge story.");
    });

    void RefreshChallengeProgress() =>
        challengeProgress = ReadingChallengeProgressService.LoadProgress(challengeStories, forceRefresh: true);

    void InitializeChallenge()
    {
        lessonIdToIndex.Clear();
        if (challengeStories.Count == TOTAL_STORIES)
        {
            foreach (var (index, (tile, story)) in storyItems.Zip(challengeStories).Index())
            {
                tile.Initialize(story.Id, story.ThumbnailUrl, CanUnlockStory(index));
                lessonIdToIndex[story.Id] = index;
            }

            InitializeGiftBoxes();
        }
        else
        {
            DebugPivran.LogWarning(() => $"Challenge cần đúng {TOTAL_STORIES} truyện!");
        }

        UpdateChristmasTree();
        UpdateChallengeProgressText();
    }

    /// <summary>Gifts that were earned before are bound as open, and so bring no popup.</summary>
    void InitializeGiftBoxes()
    {
        foreach (var (index, box) in giftBoxes.Index())
            box.Initialize($"gift_{index}", GetGiftSprite(index), challengeProgress.IsGiftOpened(index), canOpen: false);
    }

    void RefreshUI()
    {
        if (HasBooks)
        {
            foreach (var (index, tile) in storyItems.Index())
                tile.SetUnlocked(CanUnlockStory(index));
            AutoOpenEligibleGifts();
        }

        UpdateChristmasTree();
        UpdateChallengeProgressText();
    }

    void AutoOpenEligibleGifts()
    {
        foreach (var (index, box) in giftBoxes.Index())
        {
            if (CanOpenGift(index))
                box.ForceOpen();
        }
    }

    void UpdateChristmasTree() => pineTreeController.SetTreeState(challengeProgress.GetOpenedGiftsCount());

    void UpdateChallengeProgressText()
    {
        textChallengeProgress.SetArguments(challengeProgress.GiftLabelArguments());
        UpdateCertificateButtonVisibility();
    }

    void UpdateCertificateButtonVisibility() =>
        certificateButton.Owner.SetActive(challengeProgress.GetCompletedStoriesCount() >= TOTAL_STORIES);

    void ScrollToLatestUnlockedStory()
    {
        Layout.Rebuild(Owner);
        var share = Math.Min(1, (float)challengeProgress.GetCompletedStoriesCount() / Math.Max(1, storyItems.Length - 1));
        storyScrollRect.StopMovement();
        if (storyScrollRect is { Horizontal: true, Vertical: false })
            storyScrollRect.HorizontalPosition = share;
        else
            storyScrollRect.VerticalPosition = 1 - share;
    }

    void HandleStoryItemClicked(string id)
    {
        if (lessonIdToIndex.TryGetValue(id, out var index))
            OnStoryItemClicked(index);
        else
            log.Warning($"There is no challenge story with the id {id}.");
    }

    void OnStoryItemClicked(int storyIndex)
    {
        if (!CanUnlockStory(storyIndex))
        {
            DebugPivran.Log(() => "Hãy đọc xong truyện trước đó!");
            return;
        }

        // A download may have ended since the screen was shown.
        LoadChallengeStories();
        var story = challengeStories[storyIndex];
        openBookId = story.Id;
        EventTrackingHelper.Instance.PushEventReadingChallengeClickLesson(story.Id, story.StoryId);
        ObserverManager.TriggerEvent(
            new ButtonChannel(TypeButton.StoryClick, new DataStoryForChallenge(story, StateName.ReadingChallenge)));
    }

    void HandleStoryCompletedFromChallenge(StoryEndData end)
    {
        if (string.IsNullOrEmpty(end.LessonId))
        {
            log.Warning("StoryEndData is invalid. Skip handling story completion.");
        }
        else if (end.LessonId != openBookId || !lessonIdToIndex.TryGetValue(end.LessonId, out var index))
        {
            log.Info($"Story with lessonId {end.LessonId} is not part of the current challenge.");
        }
        else if (!challengeProgress.IsStoryCompleted(index))
        {
            CompleteStory(index);
            EventTrackingHelper.Instance.PushEventReadingChallengeEventFinishLesson(end.LessonId, end.StoryId);
        }
    }
}

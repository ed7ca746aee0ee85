using Pivran.Course;
using Pivran.Data;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;
using Analytics = Pivran.Model.EventTracking;

namespace Pivran.Manager.Story.Shared;

public enum StoryDetailScreenState { Init = -1, DataIsNotDownloaded, DataIsDownloaded, ShowCup }

/// <summary>
/// What the detail screens share: the story's card, its download and favourite buttons, the spoken title and the cup.
/// A screen never navigates: it raises <see cref="ButtonChannel"/> events, and the detail state reacts.
/// </summary>
public abstract partial class BaseStoryDetailScreenController : ScreenServiceController<StoryDetailScreenData>
{
    static readonly TaggedLog log = new("[BaseStoryDetailScreenController]");

    [Scene] StoryWidget? storyWidget;
    [Scene] Text? storyTitle, authorName, illustratorName;
    [Scene] TrackableButton? homeButton;
    [Scene] FavouriteButton? favouriteButton;
    [Scene] DownloadButton downloadButton;

    protected bool isListeningCompleted, isPracticingCompleted, isSpeakingCompleted;
    protected DataStory? currentStoryData;
    protected StoryDetailScreenState currentState = StoryDetailScreenState.Init;
    protected bool isReturningFromStory;
    protected TYPE_PLAY_STORY typePlayStory = TYPE_PLAY_STORY.STORY_MAIN;

    CourseDataManager? courseDataManager;
    IStoryLearningHelper storyLearningHelper = SyncStoryHelper.Instance;
    double timeStartLearn;

    public override string ScreenKey => "tarnel_screen_story_detail";

    public DownloadButton DownloadButton => downloadButton;

    public StoryCup? Cup => currentStoryData is { } story ? new(story, typePlayStory) : null;

    public void SetUserStoryProgression(bool listening, bool practicing, bool speaking)
    {
        isListeningCompleted = listening;
        isPracticingCompleted = practicing;
        isSpeakingCompleted = speaking;
        UpdateActivitiesButtons();
    }

    public virtual void SetStoryData(DataStory story)
    {
        currentStoryData = story;
        downloadButton.SetStoryData(story);
        UpdateStoryDisplay(story);
        SetState(story.IsDownloaded ? StoryDetailScreenState.DataIsDownloaded : StoryDetailScreenState.DataIsNotDownloaded);
    }

    public virtual void SetTypePlayStory(TYPE_PLAY_STORY type) => typePlayStory = type;

    public virtual void SetStoryLearningHelper(IStoryLearningHelper? helper) =>
        storyLearningHelper = helper ?? storyLearningHelper;

    public void SetCourseDataManager(CourseDataManager? manager) => courseDataManager = manager;

    public void SetNavigationContext(bool isReturning) => isReturningFromStory = isReturning;

    public virtual void OnHomeButtonClicked()
    {
        CancelShowCupNavigationDelay();
        GoBack();
    }

    /// <summary>Comes before the story, its games or its speaking are opened.</summary>
    public virtual void OnNavigationButtonClicked() => CancelShowCupNavigationDelay();

    public abstract void OpenStoryReadingScreen();

    /// <summary>A tap on the book itself, which is what a child tries who cannot read the buttons yet.</summary>
    public void OpenBook()
    {
        if (currentState == StoryDetailScreenState.DataIsDownloaded)
            OpenStoryReadingScreen();
        else
            downloadButton.SetState(DownloadButtonState.Downloading);
    }

    public override void OnHide()
    {
        CancelShowCupNavigationDelay();
        StopHighlighting();
    }

    protected static bool CheckStoryHasActivities(int storyId) =>
        DataRepositoryHelper.Instance.GetActivitiesByStoryId(storyId) is { activities.Count: > 0 };

    protected override void OnShow(StoryDetailScreenData data)
    {
        SetStoryLearningHelper(data.StoryLearningHelper);
        SetTypePlayStory(data.TypePlayStory);
        SetCourseDataManager(data.CourseDataManager);
        SetNavigationContext(data.IsReturningFromStory);

        if (data.StoryEndData is { } visit)
            SetState(visit.ShowCup ? StoryDetailScreenState.ShowCup : StoryDetailScreenState.DataIsDownloaded);
        else if (data.StoryData is { } story)
            SetStoryData(story);
    }

    protected override void OnWake()
    {
        timeStartLearn = Clock.RealTime;
        SubscribeToEvents();
    }

    protected override void OnDestroy()
    {
        StopHighlighting();
        CancelShowCupNavigationDelay();
        UnsubscribeFromEvents();
    }

    protected virtual void SubscribeToEvents()
    {
        homeButton?.OnClick += OnHomeButtonClicked;
        favouriteButton?.OnValueChanged += OnFavouriteButtonClicked;
        downloadButton.OnDownloadCompleted += OnDownloadCompleted;
    }

    protected virtual void UnsubscribeFromEvents()
    {
        homeButton?.OnClick -= OnHomeButtonClicked;
        favouriteButton?.OnValueChanged -= OnFavouriteButtonClicked;
        downloadButton.OnDownloadCompleted -= OnDownloadCompleted;
    }

    protected virtual void SetState(StoryDetailScreenState state)
    {
        if (currentState == StoryDetailScreenState.ShowCup && state != StoryDetailScreenState.ShowCup)
            CancelShowCupNavigationDelay();
        currentState = state;
        UpdateUIForCurrentState();
    }

    protected virtual void UpdateUIForCurrentState()
    {
        if (currentStoryData != null)
            favouriteButton?.SetState(currentStoryData.IsFavourite, notify: false);
    }

    /// <summary>Gives the task buttons the looks that the three task flags call for.</summary>
    protected abstract void UpdateActivitiesButtons();

    protected virtual void UpdateStoryDisplay(DataStory story)
    {
        storyWidget?.Setup(story);
        storyTitle?.Value = story.GetDisplayTitle();
        authorName?.Value = story.WrittenBy;
        illustratorName?.Value = story.IllustratedBy;
    }

    protected virtual void OnDownloadCompleted()
    {
        if (currentStoryData == null)
            return;

        currentStoryData.IsDownloaded = true;

        // If the server was away when the screen opened, the cover can be had now.
        UpdateStoryDisplay(currentStoryData);
        SetState(StoryDetailScreenState.DataIsDownloaded);
    }

    protected virtual void OnFavouriteButtonClicked(bool isFavourite)
    {
        if (currentStoryData is not { } story)
            return;

        story.IsFavourite = isFavourite;
        storyLearningHelper.SetFavorite(story.Id, isFavourite);
        if (typePlayStory != TYPE_PLAY_STORY.STORY_READING_CHALLENGE)
            courseDataManager?.StoryRepository.GetById(story.Id)?.IsFavourite = isFavourite;
        courseDataManager?.StoryRepository.NotifyDataChanged(story.Id);

        var item = StoryEvent.GetStoryEventData(story);
        EventTrackingHelper.Instance.PushEventClickFavorite(
            isFavourite, Analytics.LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            StoryEvent.CourseOf(typePlayStory), contentType: item.ContentType);
    }

    /// <summary>The way back must stay open even if the report fails.</summary>
    void GoBack()
    {
        Log.Guard(PushEventLearn);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.BackToStoryFromDetail));
    }

    /// <summary>Reports how many of the story's tasks the child has done.</summary>
    void PushEventLearn()
    {
        if (currentStoryData is not { } story)
            return;

        var total = story.StoryType == StoryType.AI ? 1
            : int.TryParse(story.Id, out var id) && CheckStoryHasActivities(id) ? 3 : 2;
        var finished = storyLearningHelper.IsLessonCompleted(story.Id) ? total : Math.Min(total, CountTasksDone(story.Id));
        var completed = (int)MathF.Round((float)finished / total * 100);
        var timeSpent = (int)Math.Round(Clock.RealTime - timeStartLearn);

        var item = StoryEvent.GetStoryEventData(story);
        EventTrackingHelper.Instance.PushEventLearn(
            EventValue.Source, Analytics.LessonType.Stories, item.LevelID, item.CategoryID, item.LessonID, item.ItemID,
            (Analytics.StoryType)story.StoryType, total, finished, completed, timeSpent, StoryEvent.CourseOf(typePlayStory),
            contentType: item.ContentType);
    }

    int CountTasksDone(string id) => new[]
    {
        storyLearningHelper.IsListeningCompleted(id),
        storyLearningHelper.IsPracticingCompleted(id),
        storyLearningHelper.IsSpeakingCompleted(id),
    }.Count(isDone => isDone);
}

using Pivran.Config;
using Pivran.Data;
using Pivran.Diagnostics;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Support;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record StoryDetailDependency(CourseDataManager CourseDataManager);

/// <summary>
/// The hub of a story visit: shows the story's detail screen, downloads the story and hands over to the learning state.
/// The screen is kept, hidden, while the child is inside the story, and shown again with the result.
/// </summary>
public sealed partial class StoryDetailState
    : ContentState, EventListener<ButtonChannel>, EventListener<DeepLinkCleanupEvent>, EventListener<CourseStateChangedChannel>
{
    static readonly TaggedLog detailLog = new("[CourseStoryDetailState]");

    StoryDetailDependency dependency;
    BaseStoryDetailScreenController? storyDetail;

    DataStory dataStory;
    TYPE_PLAY_STORY typePlayStory = TYPE_PLAY_STORY.STORY_MAIN;

    /// <summary>Set while the story is an activity of a lesson.</summary>
    LearningLesson? learningLesson;

    IStoryLearningHelper CurrentStoryHelper => StoryLearningHelperProvider.GetHelper(typePlayStory);

    static ITooltipManager? Tooltips => SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);

    public override void SetUp(object data) => dependency = (StoryDetailDependency)data;

    public override void OnDestroy()
    {
        base.OnDestroy();
        ForgetStory();
    }

    /// <summary>On the return from a story the screen is still there.</summary>
    public override bool HasToLoad(object? data) => data is StoryDetailEntry or DataStory;

    public void OnMMEvent(ButtonChannel button)
    {
        if (storyDetail is null)
            return;

        if (button is { TypeOfButton: TypeButton.StoryButtonFunction, Data: StoryFunctionData request })
            OpenStory(request);
        else if (button is { TypeOfButton: TypeButton.DownloadStory, Data: StoryDownloadData download })
            StartDownload(download);
        else if (button.TypeOfButton == TypeButton.BackToStoryFromDetail)
            GoBack();
    }

    public void OnMMEvent(DeepLinkCleanupEvent deepLink)
    {
        detailLog.Info("Cleaning up the detail screen for a deep link");
        GameBugContext.Clear();
        ForgetStory();
    }

    /// <summary>The host can take the child elsewhere from any state of the visit, and then nobody comes back here.</summary>
    public void OnMMEvent(CourseStateChangedChannel change)
    {
        if (change.StateName
            is not (StateName.None or StateName.StoryDetail or StateName.StoryLearning or StateName.StoryListActivity))
            ForgetStory();
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        GameBugContext.Clear();
        ListenDuring<ButtonChannel>(visit, this);
        FollowDownloads(visit);
        switch (data)
        {
            case StoryDetailEntry entry:
                await LoadDetailScreen(entry, visit);
                break;
            case DataStory story:
                await LoadDetailScreen(new FromHome(story), visit);
                break;
            case StoryEndData result when storyDetail is not null:
                await ReturnFromStory(result, visit);
                break;
            case OpenFailure failure when storyDetail is not null:
                ReturnFromFailure(failure);
                break;
            default:
                Expect<StoryDetailEntry>(data);
                break;
        }
    }

    protected override void ResetState()
    {
        GameBugContext.Clear();
        Tooltips?.StopFlow(TooltipIds.StoryDonwloadTooltip);
        Discard(ref shell);
        StopAllSounds();
    }

    /// <summary>Generated stories have a detail state of their own.</summary>
    static string TemplateOf(StoryType type) => type switch
    {
        StoryType.Static or StoryType.Animation or StoryType.Icon or StoryType.Video or StoryType.AnimationSpine =>
            "StoryDetailScreenCanvas",
        StoryType.AI => "AIStoryDetailScreenCanvas",
        _ => "",
    };

    async Task LoadDetailScreen(StoryDetailEntry entry, CancellationToken visit)
    {
        TakeStory(entry);
        storyDetail = await CreateScreen<BaseStoryDetailScreenController>(TemplateOf(dataStory.StoryType), visit);
        ShowStory(isReturning: false);
        if (!dataStory.IsDownloaded && Tooltips?.TryStartFlow(TooltipIds.StoryDonwloadTooltip) != true)
            detailLog.Info("Flow 'story_download_tooltip' isn't started.");
    }

    void ShowStory(bool isReturning)
    {
        ShowDetail(dataStory, isReturning);
        UpdateProgression(StoryTasks.Read(CurrentStoryHelper, dataStory.Id));
        RestoreActiveDownload();
        if (ProgressWriter.IsBehind)
            ShowAgainOnceStored(() => ShowStory(isReturning));
    }

    void TakeStory(StoryDetailEntry entry)
    {
        ForgetStory();
        dataStory = entry.StoryData;
        RememberOrigin(entry, home: StateName.HomeStory);
        learningLesson = (entry as StoryDetailFromLessonPrepareData)?.LearningLesson;
        typePlayStory = entry switch
        {
            StoryDetailFromLessonPrepareData => TYPE_PLAY_STORY.STORY_IN_LESSON,
            DataStoryForChallenge => TYPE_PLAY_STORY.STORY_READING_CHALLENGE,
            _ => TYPE_PLAY_STORY.STORY_MAIN,
        };

        // The challenge and the lessons bring a story object of their own, which knows no heart.
        dataStory.IsFavourite = CurrentStoryHelper.IsFavorite(dataStory.Id);
        this.ObserverStartListening<DeepLinkCleanupEvent>();
        this.ObserverStartListening<CourseStateChangedChannel>();
    }

    void ForgetStory()
    {
        this.ObserverStopListening<DeepLinkCleanupEvent>();
        this.ObserverStopListening<CourseStateChangedChannel>();
        learningLesson = null;
        if (storyDetail is null)
            return;

        Discard(ref storyDetail);
        StoryFiles.Unload(dataStory);
    }

    void ShowDetail(DataStory? story, bool isReturning, StoryEndData? result = null)
    {
        // Before the screen is shown, which reads it: a lesson's story has no journey panel.
        if (typePlayStory == TYPE_PLAY_STORY.STORY_IN_LESSON)
            StoryConfig.SetConfigLesson();
        else
            StoryConfig.SetConfigStory();

        Screens.ShowScreen(storyDetail!, new StoryDetailScreenData
        {
            StoryData = story,
            TypePlayStory = typePlayStory,
            CourseDataManager = dependency.CourseDataManager,
            StoryLearningHelper = CurrentStoryHelper,
            IsReturningFromStory = isReturning,
            StoryEndData = result,
        });
    }

    void OpenStory(StoryFunctionData request)
    {
        LastPicture.Hold();
        Screens.HideScreen(storyDetail!);
        Go(StateName.StoryLearning, request with
        {
            TypePlayStory = typePlayStory,
            Attempt = learningLesson is { } lesson ? new LessonStoryAttempt(lesson, dataStory, request.Mode) : null,
        });
    }

    protected override void GoBack()
    {
        if (learningLesson is { } lesson)
            Go(StateName.LessonListActivity, lesson);
        else
            base.GoBack();
    }

    protected override OpenFailure ReasonOf(Exception failure) => OpenFailure.OtherInStory;

    sealed record FromHome(DataStory StoryData)
        : StoryDetailEntry(StoryData, HomeConfig.StoryHome);
}

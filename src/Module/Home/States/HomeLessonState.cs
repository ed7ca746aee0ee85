/*
 * Runs the lesson home from building the map to the return from a lesson. Visit either rebuilds
 * the map, when the stage or the child has changed, or calls Return on the map that stands. A tap
 * goes through Choose to Enter, which sends Zur off; the FlyInComplete event then leads to
 * StartLesson, which starts the next state. builtStage, enteringLesson and runningLesson say how
 * far this has come, and BringMapToRest undoes a flight that was not finished. SetUp must come
 * before any other call, since the map is reached through the dependency.
 */
using Pivran.Config;
using Pivran.Event;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.Email;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.Tutoring;
using Pivran.Tracking;
using Pivran.UI.Lesson;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record HomeLessonDependency(ProfileManager? ProfileManager, AIGenStoryProgressManager? AIGenStoryProgressManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays as long as the state.</summary>
    public MapLessonController? MapLessonController { get; set; }
}

/// <summary>The lesson home: builds the map of the child's stage, downloads lessons and sends Zur into them.</summary>
public sealed partial class HomeLessonState : CourseHomeState, EventListener<AnimZurChannel>
{
    HomeLessonDependency dependency;

    /// <summary>The order of the stage on the map; null while the map is missing, half built or another child's.</summary>
    int? builtStage;

    /// <summary>The lesson that Zur is flying into.</summary>
    LessonItemData? enteringLesson;

    /// <summary>The lesson that the child is away in.</summary>
    LessonItemData? runningLesson;
    /// <summary>
    /// Taken from Clock.RealTime when a lesson starts and subtracted in PushEventLearn to get the
    /// seconds spent.
    /// </summary>
    double timeStartLearn;

    MapLessonController? Map => dependency.MapLessonController;

    static DataRepositoryHelper Repository => DataRepositoryHelper.Instance;

    public override void SetUp(object data)
    {
        dependency = (HomeLessonDependency)data;
        // Resets are heard from here until OnDestroy, also between visits, because the marks on a
        // kept map must be cleared even while the child is elsewhere.
        this.ObserverStartListening<DownloadStatusResetEvent>();
    }

    /// <summary>
    /// A null builtStage differs from any stage order, so a map that is missing or half built
    /// counts as one to load.
    /// </summary>
    public override bool HasToLoad(object? data) => builtStage != Repository.GetCurrentStageOrder();

    public override void OnDestroy()
    {
        base.OnDestroy();
        StopListening();
        this.ObserverStopListening<DownloadStatusResetEvent>();
        // Lessons still waiting to be fetched ahead are of no use once the map is gone.
        downloadManager.ClearBackgroundQueue();
        Map.OrNull()?.Owner.Destroy();
        // With the reference cleared, the ??= in BuildMap would create a new map instead of using
        // the destroyed one.
        dependency.MapLessonController = null;
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        // Choosing a level rebuilds the map without comparing stages, unlike an ordinary visit.
        if (button is { TypeOfButton: TypeButton.LessonClick, Data: LessonData tapped })
            Choose(tapped);
        else if (button.TypeOfButton == TypeButton.LessonOpenListLevel)
            ShowLevels();
        else if (button.TypeOfButton == TypeButton.LessonChoosenLevel)
            Run(RebuildMap);
    }

    public void OnMMEvent(AnimZurChannel zur)
    {
        // With no entering lesson, as after BringMapToRest, a late FlyInComplete is ignored.
        if (zur.Status == eAnimZurStatus.FlyInComplete && enteringLesson is { } lesson)
            RunAsyncTask(visit => StartLesson(lesson, visit)).Forget();
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Lessons);
        InitBase();
        this.ObserverStartListening<AnimZurChannel>();
        FollowDownloads();

        // This comes before the comparison of stages, because two children may both be on stage 3,
        // say, and the first one's progress would stay on the map.
        if (dependency.ProfileManager is { } profiles && profiles.HasProfileChanged(ProfileManager.STATE_LESSON))
        {
            profiles.MarkRefreshed(ProfileManager.STATE_LESSON);
            builtStage = null;
        }

        if (builtStage != Repository.GetCurrentStageOrder())
            return RebuildMap(visit);

        // BuildMap sets builtStage only after it has a map, so a matching stage means that there
        // is one to return to.
        Return(Map!);
        return Task.CompletedTask;
    }

    protected override void Leave()
    {
        base.Leave();
        // Only the handlers are taken off. Running downloads go on, and their results wait in the
        // manager's queues for Return.
        StopListening();
        BringMapToRest();
        if (Map is not null)
            screenService?.HideScreen(Map);
    }

    protected override AIGenStoryProgressManager? GetAIGenStoryProgressManager() => dependency.AIGenStoryProgressManager;

    static void ShowLevels()
    {
        if (PopupHelper.Instance.IsBusy())
            return;

        // The levels are copied into the popup's own data, so it shows the progress as it stood
        // when it was opened.
        var levels = Repository.GetLevelProgresses().ConvertAll(level => new StateProgressData
        {
            StateId = level.orderBy,
            LessonCompleted = level.completedLessonCount,
            TotalLesson = level.totalLessonCount,
        });
        PopupHelper.Instance.ShowPopup<PopupStateLevel>(order: LevelTabsPopup.Order, data: new()
        {
            [PopupStateLevel.StageKey] = Repository.GetCurrentStageOrder(),
            [PopupStateLevel.DataKey] = new DataPopupLevel(levels),
        });
    }

    void StopListening()
    {
        ExitState();
        this.ObserverStopListening<AnimZurChannel>();
        IgnoreDownloads();
    }

    /// <summary>Ends the tour and any flight, and gives up the lesson that was about to open.</summary>
    void BringMapToRest()
    {
        tooltipManager?.StopFlow(TooltipIds.LessonTooltip);
        // With both cleared, neither the end of a flight nor the end of a download can open a
        // lesson any more.
        enteringLesson = awaitedLesson = null;
        ObserverManager.TriggerEvent(new AnimZurChannel(eAnimZurStatus.Idle));
        Map?.SetActiveTopBar(true);
    }

    Task RebuildMap(CancellationToken visit)
    {
        // Cleared before the work begins, so a cancelled or failed build is repeated at the next
        // visit, and Choose refuses taps until the new map is ready.
        builtStage = null;
        // The new map need not hold that lesson, so Return must not fly Zur out of it.
        runningLesson = null;
        BringMapToRest();
        return Transition.Behind(() => BuildMap(visit), visit);
    }

    /// <summary>What fails is tried again at the next entry.</summary>
    async Task BuildMap(CancellationToken visit)
    {
        // The map is created once and reused for later stages. If the creation is cancelled,
        // nothing is stored and the next build tries again.
        dependency.MapLessonController ??=
            (await Catalogue.Create(MapLessonController.Template, cancel: visit)).Require<MapLessonController>();
        var map = Map!;
        screenService!.ShowScreen(map);
        map.ResetMap();
        // Done before the stage data is read, so only results older than that data are thrown
        // away.
        DropEndedDownloads();
        var stage = userDataManager!.GetLessonStageData();
        map.SetData(stage, onDone: null);
        // Cancellation throws here and leaves builtStage null.
        await Wait.Until(() => map.IsLoadDoneDecor, visit);

        // A map without land is not counted as built, so the next visit makes another attempt.
        builtStage = map.HasLand ? stage.StageOrder : null;
        if (map.HasLand)
            OnMapReady(map);
        else
            PopupOpenFailure.Show(OpenFailure.Other);
    }

    void Return(MapLessonController map)
    {
        screenService!.ShowScreen(map);
        // The results must be applied before the cells are refreshed, or the cells would be drawn
        // with the old marks.
        ApplyEndedDownloads();
        map.RefreshActiveCellViews();
        if (runningLesson is not { } lesson)
        {
            OnMapReady(map);
            return;
        }

        // Cleared at once, so the lesson is reported and flown out of only one time.
        runningLesson = null;
        PushEventLearn(lesson);
        ObserverManager.TriggerEvent(new AnimZurChannel(lesson.Index, eAnimZurStatus.FlyOut));
        // After finishing index 4 with the current lesson at 5, the map leads on to 5. Replaying
        // index 2 while 5 is current fails the test, since 5 is not 2 + 1, and the map stays where
        // it is.
        if (lesson.Progress >= 1 && map.GetCurrentLessonIndex() == lesson.Index + 1)
            RunAsyncTask(map.LeadToCurrentLesson).Forget();
    }

    void OnMapReady(MapLessonController map)
    {
        // The tour ends on the current lesson, so an empty stage has none.
        if (map.GetCurrentLessonIndex() > 0 && TooltipHelper.Instance.TryRequestShowTooltip(TooltipIds.LessonTooltip))
            map.RefreshActiveCellViews();

        // It waits for the tour, which would not start over a popup.
        SelectEmailPopupHelper.CheckAndShowSelectEmailPopup(StateCancellationToken);
    }

    void Choose(LessonData tapped)
    {
        // Taps are refused while the map is being built and while Zur is already flying. FindOnMap
        // turns the tapped data into the map's own object, whose mark and progress are the current
        // ones.
        if (builtStage is null || enteringLesson is not null || FindOnMap(tapped.ID, tapped.Index) is not { } lesson)
            return;

        if (IsReady(lesson))
            Enter(lesson);
        else
            DownloadNow(lesson);
    }

    /// <summary>
    /// Reached from a tap on a ready lesson or from the end of the awaited download. It only starts
    /// the flight; the lesson itself starts when FlyInComplete arrives.
    /// </summary>
    void Enter(LessonItemData lesson)
    {
        // Another lesson may still be awaited from an earlier tap, and its completion must not
        // start a second flight.
        awaitedLesson = null;
        enteringLesson = lesson;
        DownloadLessonsAfter(lesson);
        Map!.SetActiveTopBar(false);
        ObserverManager.TriggerEvent(
            new TutoringIconVisibilityChannel(Visible: false, TutoringButtonType.Tutoring, StateName.HomeLesson));
        // Idle goes out first to end whatever Zur was doing before the new flight begins.
        ObserverManager.TriggerEvent(new AnimZurChannel(eAnimZurStatus.Idle));
        ObserverManager.TriggerEvent(new AnimZurChannel(lesson.Index, eAnimZurStatus.FlyIn));
    }

    /// <summary>A popup that has opened during the flight, such as the streak's, would cover the game's first words.</summary>
    async Task StartLesson(LessonItemData lesson, CancellationToken visit)
    {
        while (PopupHelper.Instance.IsBusy())
            await Wait.Frame(visit);
        // While a popup was open, BringMapToRest may have given this lesson up, and then it must
        // not start.
        if (enteringLesson != lesson)
            return;

        // Return recognises a finished lesson by this field, so it is set before the state
        // changes. enteringLesson stays set until Leave, which keeps further taps out.
        runningLesson = lesson;
        timeStartLearn = Clock.RealTime;
        var activities = Repository.GetActivitiesByLessonId(lesson.ID);
        Start(StateName.LessonPrepareData, new PrepareLearningLesson(lesson.ID, lesson.Index, activities, Map!));
    }

    /// <summary>Null when that place of the map holds another lesson, as it does after a change of stage.</summary>
    LessonItemData? FindOnMap(int lessonId, int index) =>
        index < Map?.GetTotalLessonCount() && Map.GetLessonItemData(index) is { } lesson && lesson.ID == lessonId ? lesson : null;

    void PushEventLearn(LessonItemData lesson)
    {
        // Read again after the lesson, so the count of finished activities includes what the child
        // has just done.
        var activities = Repository.GetActivitiesByLessonId(lesson.ID);
        // With 3 of 4 activities finished, completed becomes 75. A lesson without activities
        // reports 0, which avoids a division by zero.
        var (total, finished) = (activities.activities.Count, activities.currentIndex);
        EventTrackingHelper.Instance.PushEventLearn(
            EventValue.Source, LessonType.Lessons, $"{lesson.LevelID}", $"{lesson.CategoryID}", $"{lesson.ID}", $"{lesson.ID}",
            storyType: null, total, finished, completed: total > 0 ? 100 * finished / total : 0,
            (int)Math.Round(Clock.RealTime - timeStartLearn), StaticStorage.CourseInstall.DefaultCourseId,
            contentType: lesson.FreeOrPaid);
    }
}

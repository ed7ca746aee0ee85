using Pivran.Config;
using Pivran.Diagnostics;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Downloaded;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;
using static Pivran.Config.StaticStorage;
using static Pivran.Course.StateName;
using static Pivran.Course.StateStatus;

namespace Pivran.Course;

/// <summary>The only one who switches app states. Everybody else asks, by raising a <see cref="StateChannel"/>.</summary>
public sealed partial class CourseManager : GameManager, EventListener<StateChannel>
{
    static readonly TaggedLog log = new("[CourseManager]");

    /// <summary>What the last request came to: <c>None</c> after one that was ignored, though the old state runs on.</summary>
    StateName currentStateName;

    /// <summary>The home to return to from the search and from the downloads.</summary>
    StateName tutoringCurrentStateName;

    HomeContent? contentOfLastBoot;

    /// <summary>What a boot decides about the homes. The active event matters because it has a tile in the story feed.</summary>
    sealed record HomeContent(bool IsHomeV2, string ActiveEventId, int CourseVersion);

    public static bool IsHomeState(StateName state) => IsHomeTab(state) || state is HomeSearch or HomeDownloaded;

    public void OnMMEvent(StateChannel request)
    {
        if (request is { StateName: DeepLinkNavigation, Status: Start })
        {
            HandleDeepLinkNavigation();
            return;
        }

        var (target, data) = Resolve(request);
        if (target != StateName.None)
        {
            if (fSMSystem is CourseFSMSystem machine && machine.HasToLoad(target, data))
                LastPicture.Hold();
            else
                LastPicture.Release();
            DismissPopupsOfHome();
        }
        else if (request is { StateName: not StateName.None, Status: Start })
        {
            log.Error($"No request leads to {request.StateName}: {nameof(Resolve)} does not know it.");
        }

        DebugPivran.Log(() => $"Current state name: {target}");
        currentStateName = target;
        ObserverManager.TriggerEvent(new CourseStateChangedChannel(target));
        if (target != StateName.None)
        {
            UpdateTutoringIcon();
            EvaluateBackgroundMusic();
        }

        // The host may end any content, and an error on a home must not be blamed on it.
        if (IsHomeState(target))
            OstrelErrorContext.ClearContent();
        fSMSystem.GotoState(target.ToString(), data);
    }

    public void NavigateToHomeStory()
    {
        var home = HomeConfig.StoryHome;
        log.Info($"Navigating to {home} for deep link");
        ObserverManager.TriggerEvent(new StateChannel(home, Start));
    }

    protected override void OnWake()
    {
        base.OnWake();
        this.ObserverStartListening<StateChannel>();
        this.ObserverStartListening<BackgroundMusicSettingChangedEvent>();
        this.ObserverStartListening<TarnelVisibilityChangedEvent>();
    }

    protected override void OnStart()
    {
        fSMSystem.SetupStateData(dependency);
        fSMSystem.GotoState(nameof(CheckInitSystem), null);
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening<StateChannel>();
        this.ObserverStopListening<BackgroundMusicSettingChangedEvent>();
        this.ObserverStopListening<TarnelVisibilityChangedEvent>();
    }

    /// <summary>
    /// The host may take the child away from a home whose popup is open or still loads. The next home may open one of its own
    /// as soon as it hears of the change, so this comes first.
    /// </summary>
    void DismissPopupsOfHome()
    {
        if (fSMSystem is CourseFSMSystem { CurrentStateName: var leaving } && IsHomeState(leaving))
            SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService)?.DismissOrdinaryPopups();
    }

    static bool IsHomeTab(StateName state) =>
        state is HomeStory or HomeLesson or HomeVideo or HomeAudioBook or HomeStoryV2 or HomeVideoV2 or AIGenStoryHome;

    /// <summary>The transition table: which state a request leads to, and whether its data goes along.</summary>
    (StateName Target, object? Data) Resolve(StateChannel request) => request switch
    {
        (CheckInitSystem, Finish, _) or (GetDataFlutter, Start, _) => (GetDataFlutter, null),
        (CheckInitSystem, _, _) => (CheckInitSystem, null),
        (GetDataFlutter, Finish, _) => (Remember(BeginUpdate()), null),
        (CheckUpdateData, Finish, _) => (Remember(EndBoot()), null),

        (var home, _, _) when IsHomeTab(home) => (Remember(home), null),
        (HomeSearch or HomeDownloaded, Start, _) => (request.StateName, null),
        (HomeSearch or HomeDownloaded, Finish, _) => (tutoringCurrentStateName, null),

        (LessonPrepareData, Finish, var data) => (LessonLearning, data),
        (LessonLearning or LessonListActivity, Finish, _) => (HomeLesson, null),

        (LessonPrepareData or LessonListActivity or StoryDetail or StoryListActivity or AIGenStoryDetail, Start, var data) =>
            (request.StateName, data),
        (StoryLearning or VideoPlaying or InteractiveVideoPlaying or AudioBookPlaying or ReadingChallenge, _, var data) =>
            (request.StateName, data),

        _ => (StateName.None, null),
    };

    /// <summary>The downloads cannot be their own way back: a boot that ends there leaves the stories to return to.</summary>
    StateName Remember(StateName home)
    {
        if (home != StateName.None)
            tutoringCurrentStateName = home == HomeDownloaded ? HomeStory : home;
        return home;
    }

    StateName BeginUpdate()
    {
        (fSMSystem as CourseFSMSystem)?.CreateHomeLessonState(dependency);
        return CheckUpdateData;
    }

    /// <summary>The first screen after a boot; <c>None</c> keeps the loading screen up until the host names one.</summary>
    StateName EndBoot()
    {
        RefreshHomesIfContentChanged();
        var link = DeepLinkStorage.DeepLinkType;
        DeepLinkStorage.DeepLinkType = null;
        if (link == "reading_challenge")
            return ReadingChallenge;

        StoryConfig.SetConfigStory();
        var pending = DeepLinkStorage.PendingDestination;
        DeepLinkStorage.IsSystemInitialized = true;
        DeepLinkStorage.PendingDestination = null;

        var isFresh = !string.IsNullOrEmpty(pending);
        if (FlutterToTarnelHandlers.AcceptDestination(isFresh ? pending : DeepLinkStorage.LastDestination, isFresh) is { } home)
            return home;

        log.Warning(
            "Init xong nhưng chưa nhận được destination từ open_tarnel. " +
            "Message có thể bị drop hoặc Flutter gửi muộn — giữ màn loading chờ open_tarnel.");
        return StateName.None;
    }

    /// <summary>
    /// The homes and the caches outlive a boot, so they would go on showing the items of an older course.
    /// Both layouts share their refresh flags: one that was hidden until now has missed every change of child.
    /// </summary>
    void RefreshHomesIfContentChanged()
    {
        var courseVersion = SimpleStorageHelper.GetIntegerForKey(CourseInstall.GetCourseVersionKey(CourseInstall.DefaultCourseId));
        var content = new HomeContent(HomeConfig.IsHomeV2, HomeConfig.StoryForYouActiveEventId, courseVersion);
        if (contentOfLastBoot is not null && contentOfLastBoot != content && dependency is CourseDependency course)
        {
            course.CourseDataManager.ClearCaches();
            course.ProfileManager.MarkAllStatesForRefresh();
            DownloadedDirtyFlags.MarkStoryDirty();
            DownloadedDirtyFlags.MarkAudioBookDirty();
        }

        contentOfLastBoot = content;
    }

    /// <summary>The story that the host asked for is opened by the story home.</summary>
    void HandleDeepLinkNavigation()
    {
        log.Info($"HandleDeepLinkNavigation - Current state: {currentStateName}");
        if (IsHomeState(currentStateName))
        {
            log.Info("Already at Home state, triggering deep link check");
        }
        else
        {
            log.Info("Triggering DeepLinkCleanupEvent for state cleanup");
            ObserverManager.TriggerEvent(new DeepLinkCleanupEvent(DeepLinkStorage.StoryId, DeepLinkStorage.ShareStoryId));
        }

        NavigateToHomeStory();
    }
}

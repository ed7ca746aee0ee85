using Pivran.Config;
using Pivran.Data.UserData;
using Pivran.Event;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// What the home tabs share: their services and the buttons that every one of them has. A home that fails
/// stays, and offers to try again.
/// </summary>
public abstract class CourseHomeState : AppState,
    EventListener<ButtonChannel>, EventListener<AIGenStoryStatusChangedEvent>, EventListener<TarnelVisibilityChangedEvent>
{
    /// <summary>The home that opened last: the way back from one that does not open.</summary>
    static StateName latestOpened;

    protected bool isLoading;
    protected UserDataManager? userDataManager;
    protected IScreenService? screenService;
    protected ITooltipManager? tooltipManager;
    protected TransitionScreenViewData? transitionScreenViewData;

    static CourseHomeState() => Runtime.OnReset(() => latestOpened = StateName.None);

    public virtual void OnMMEvent(ButtonChannel button)
    {
        switch (button.TypeOfButton)
        {
            case TypeButton.GotoHome:
                GotoHome(button.Data);
                break;
            case TypeButton.LoadMoreDataHome:
                LoadMoreAsync().Forget();
                break;
            case TypeButton.Search:
                Start(StateName.HomeSearch);
                break;
            case TypeButton.AvatarClicked:
                NativeBridgeHelper.Instance.OpenListProfile();
                break;
        }
    }

    public virtual void OnMMEvent(AIGenStoryStatusChangedEvent change)
    {
        if (change.Status == AIGenStoryProgressStatus.Processing)
            TryToShowAIGenStoryProgressionTooltip();
    }

    public virtual void OnMMEvent(TarnelVisibilityChangedEvent visibility)
    {
        if (visibility.IsVisible)
            TryToShowAIGenStoryProgressionTooltip();
    }

    protected static void Start(StateName state, object? data = null) =>
        ObserverManager.TriggerEvent(new StateChannel(state, StateStatus.Start, data));

    protected static void GotoHome(object? data)
    {
        if (data is not TypeHome home)
            return;

        Start(home switch
        {
            TypeHome.VideoHome => HomeConfig.VideoHome,
            TypeHome.AudioBookHome => StateName.HomeAudioBook,
            TypeHome.LessonHome => StateName.HomeLesson,
            TypeHome.AIGenStoryHome => StateName.AIGenStoryHome,
            _ => HomeConfig.StoryHome,
        });
    }

    protected override void OnOpened() => latestOpened = Name;

    protected override void GiveUp(OpenFailure reason)
    {
        var wayBack = latestOpened;
        PopupOpenFailure.ShowWithRetry(
            again: () => Start(Name),
            back: wayBack == StateName.None || wayBack == Name ? null : () => Start(wayBack));
    }

    protected virtual Task LoadMoreAsync() => Task.CompletedTask;

    protected virtual AIGenStoryProgressManager? GetAIGenStoryProgressManager() => null;

    /// <summary>Belongs in every entry, as <see cref="ExitState"/> does in every exit.</summary>
    protected void InitBase()
    {
        userDataManager ??= new();
        screenService ??= SupportSystem.Find<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);
        tooltipManager ??= SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);
        transitionScreenViewData ??= new() { CanvasIndex = 100 };
        this.ObserverStartListening<ButtonChannel>();
        EventValue.Source = LearnSource.Home;
    }

    protected void ExitState()
    {
        this.ObserverStopListening<ButtonChannel>();
        if (tooltipManager?.ActiveFlowId is { } tour && TooltipIds.OfTheHomes.Contains(tour))
            StopTour(tooltipManager, tour).Forget();
    }

    protected void TryToShowAIGenStoryProgressionTooltip() => Log.Guard(() =>
    {
        if (!FlutterHelper.Instance.IsTarnelVisible)
            return;

        if (tooltipManager?.HasTooltipFlowCompleted(TooltipIds.AIGenStoryProgressionTooltip) == true)
            log.Info("AIGenStory progression tooltip already completed, skipping");
        else if (GetAIGenStoryProgressManager() is not { } progress)
            log.Info("AIGenStoryProgressManager is null, cannot check progression");
        else if (progress.GetProcessingStories().Count > 0)
            TooltipHelper.Instance.RequestShowTooltip(TooltipIds.AIGenStoryProgressionTooltip, StateCancellationToken);
    });

    /// <summary>
    /// Not at once: the tap that leads away may be the very one that completes the tour. The next home may have begun
    /// another by then, which goes on.
    /// </summary>
    static async Task StopTour(ITooltipManager tooltips, string tour)
    {
        await Wait.EndOfFrame();
        tooltips.StopFlow(tour);
    }
}

using Pivran.Course;
using Pivran.User;
using PivranBase.Observer;
using static Pivran.Course.StateName;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Shows on a home how far the making of a story has come. The bars of all homes share what they know.</summary>
public sealed class AIGenStoryProgressbar : Component,
    EventListener<AIGenStoryStatusChangedEvent>, EventListener<UserChangedEvent>
{
    static readonly HashSet<string> processingStoryIds = [];
    static float currentProgress;

    [Scene] Progressbar progressbar;
    [Scene] CanvasGroup canvasGroup;

    /// <summary>What the bar's tour points at, for as long as there is a bar to see.</summary>
    [Scene] SceneObject? progressTarget;

    /// <summary>The state whose screen holds this bar.</summary>
    [Scene] StateName inState;

    /// <summary>What gives way to the bar on "My stories".</summary>
    [Scene] SceneObject? title;

    [Scene] StateName[] showProgressbarInStates = [HomeStoryV2, HomeVideoV2, HomeAudioBook, HomeLesson, AIGenStoryHome];

    static AIGenStoryProgressbar() => Runtime.OnReset(() =>
    {
        processingStoryIds.Clear();
        currentProgress = 0;
        IsShowing = false;
    });

    public static bool IsShowing { get; private set; }

    public static void SetCurrentProgress(float progress) => currentProgress = progress;

    public void Refresh()
    {
        var shows = showProgressbarInStates.Contains(inState) && processingStoryIds.Count > 0;
        canvasGroup.Alpha = shows ? 1 : 0;
        progressTarget?.SetActive(shows);
        progressbar.SetProgress(currentProgress);
        if (inState == AIGenStoryHome)
            title?.SetActive(!shows);

        // The hidden homes hear every event too, but have no say in what is on the screen.
        if (Owner.ActiveInHierarchy)
            IsShowing = shows;
    }

    public void OnMMEvent(AIGenStoryStatusChangedEvent change)
    {
        if (string.IsNullOrEmpty(change.StoryId))
            return;

        if (change.Status == AIGenStoryProgressStatus.Processing)
            processingStoryIds.Add(change.StoryId);
        else
            processingStoryIds.Remove(change.StoryId);
        if (change.Progress is { } percent)
            currentProgress = Math.Clamp(percent / 100f, 0, 1);
        Refresh();
    }

    public void OnMMEvent(UserChangedEvent change)
    {
        if (change.NewUserId != UserData.UserID || change.NewUserId != change.OldUserId)
            processingStoryIds.Clear();
        Refresh();
    }

    protected override void OnWake()
    {
        canvasGroup.Interactable = canvasGroup.BlocksTouches = false;
        this.ListenWhileAlive<AIGenStoryStatusChangedEvent>();
        this.ListenWhileAlive<UserChangedEvent>();
    }

    protected override void OnEnable() => Refresh();
}

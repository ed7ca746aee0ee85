namespace Pivran.Manager.Story.AIStory;

// Zur stands on the book and not on a page, so that he can fly off while the page turns. One animator plays his three views.
public sealed partial class AIStoryBookController
{
    [Scene] public ZurController ZurController { get; private set; }
    [Scene] public ZurController RecordingZurController { get; private set; }
    [Scene] public ZurController PracticeZurController { get; private set; }
    [Scene] public ZurActivityAnimator ZurAnimator { get; private set; }

    public static bool IsRecordingPage(AIBasePage? page) =>
        page is RecordingPage or StoryPage { ActiveOverlay: RecordingOverlay };

    /// <summary>
    /// Zur takes his leave of the old page. A story page brings him in by itself, after its narration; a page that is only an
    /// activity gets him at once, and he stays for it if he needs no other view.
    /// </summary>
    public void HandleZurVisibility(AIBasePage? oldPage, AIBasePage? newPage)
    {
        var isOnStage = oldPage is { UsesZur: true } && ZurAnimator.IsVisible;
        var host = newPage is { UsesZur: true, DeferZurInitialization: false } ? newPage : null;
        if (isOnStage && host is not null && ViewFor(host) == ZurAnimator.ZurController)
        {
            LoadStatesOf(host);
            host.StartZurActivity();
        }
        else if (isOnStage)
        {
            ZurAnimator.TransitionToState(ZurAnimationState.End, Arrive);
        }
        else
        {
            Arrive();
        }

        void Arrive()
        {
            if (host is not null) BringInZur(host, host.StartZurActivity);
            else HideZur();
        }
    }

    /// <summary>Plays his entrance in the view and with the states that the page needs.</summary>
    public void BringInZur(AIBasePage page, Action then)
    {
        ShowZur(ViewFor(page));
        LoadStatesOf(page);
        ZurAnimator.Initialize(ZurAnimationState.Intro, then);
    }

    /// <summary>Makes that view the only one, and the one that the animator plays.</summary>
    public void ShowZur(ZurController view)
    {
        foreach (var each in new[] { ZurController, RecordingZurController, PracticeZurController })
            each.SetVisible(each == view);
        ZurAnimator.Setup(view);
    }

    public void HideZur()
    {
        ShowZur(ZurController);
        ZurAnimator.SetVisible(false);
    }

    ZurController ViewFor(AIBasePage page) => IsRecordingPage(page) ? RecordingZurController : ZurController;

    void LoadStatesOf(AIBasePage page)
    {
        if (page.AnimationJson is { } json) ZurAnimator.LoadAnimationData(json);
    }
}

namespace Pivran.Manager.Story.AIStory;

/// <summary>A page that is only an activity. No bundle makes one; the mock story in the scene browser does.</summary>
public abstract class ActivityPage : AIBasePage
{
    /// <summary>For a page whose story brings no states for the mascot.</summary>
    [Scene] TextAsset? animationJson;

    /// <summary>Zur has come in, but the page is not open yet or is paused.</summary>
    bool isStartDue;

    bool isRunning;

    public override bool UsesZur => true;
    public override TextAsset? AnimationJson => PageData.AnimationJson ?? animationJson;

    protected abstract PageActivity Activity { get; }

    public override void Initialize(AIStoryPageData pageData, AIStoryBookController bookController)
    {
        base.Initialize(pageData, bookController);
        Activity.Initialize(pageData, bookController, onComplete: NotifyActivityCompleteWithAutoFlip);
    }

    public override void OnPageDidAppear()
    {
        base.OnPageDidAppear();
        Activity.Appear();
        isRunning = true;
        if (isStartDue) StartZurActivity();
    }

    public override void StartZurActivity()
    {
        isStartDue = !isRunning;
        if (isRunning) Activity.Begin();
    }

    public override void OnPageWillDisappear()
    {
        isRunning = isStartDue = false;
        Activity.Disappear();
    }

    public override void Pause()
    {
        isRunning = false;
        if (Activity.HasBegun) Activity.Pause();
    }

    public override void Resume()
    {
        if (!Activity.IsShown) return;
        isRunning = true;
        if (Activity.HasBegun) Activity.Resume();
        else if (isStartDue) StartZurActivity();
    }
}

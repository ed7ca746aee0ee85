using PivranBase.Observer;

namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// The play of one activity, the same on an overlay and on a page of its own. All that it waits for goes through its
/// <see cref="ActivityVisit"/>, which ends when the page is left.
/// </summary>
public abstract class PageActivity : Component
{
    Action? onComplete;

    public bool IsShown { get; private set; }
    public bool HasBegun { get; private set; }

    /// <summary>Of the present appearance.</summary>
    public ActivityVisit Visit { get; private set; }

    protected AIStoryBookController Book { get; private set; }
    protected bool IsComplete { get; private set; }

    public virtual void Initialize(AIStoryPageData page, AIStoryBookController book, Action onComplete)
    {
        Book = book;
        this.onComplete = onComplete;
    }

    public virtual void Appear()
    {
        IsShown = true;
        HasBegun = IsComplete = false;
        RenewVisit();
    }

    public void Begin()
    {
        HasBegun = true;
        Play(Visit).Forget();
    }

    public virtual void Disappear()
    {
        IsShown = HasBegun = false;
        Visit?.End();
        StopSounds();
    }

    public abstract void Pause();

    public abstract void Resume();

    protected static void StopSounds() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_ALL_SOUND_BY_DESTROY));

    protected abstract Task Play(ActivityVisit visit);

    /// <summary>Ends whatever is under way.</summary>
    protected void RenewVisit()
    {
        Visit?.End();
        Visit = new ActivityVisit(Book.ZurAnimator);
    }

    /// <summary>Reported once for each appearance.</summary>
    protected void Complete()
    {
        if (IsComplete || !IsShown) return;
        IsComplete = true;
        onComplete?.Invoke();
    }

    protected override void OnDestroy() => Visit?.End();
}

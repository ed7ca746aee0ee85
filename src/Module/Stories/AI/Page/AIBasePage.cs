namespace Pivran.Manager.Story.AIStory;

/// <summary>The view of one page of an AI story.</summary>
public abstract class AIBasePage : Component
{
    /// <summary>The page is done, and may be turned by auto-flip.</summary>
    public event Action? OnActivityComplete;

    public AIStoryPageData PageData { get; private set; }
    public AIStoryBookController BookController { get; private set; }

    /// <summary>The page's place in the book, under which it reports what was heard.</summary>
    public int BookIndex { get; internal set; }

    public virtual bool UsesZur => false;

    /// <summary>The mascot's states on this page.</summary>
    public virtual TextAsset? AnimationJson => null;

    /// <summary>The page brings the mascot in later. Else the book does, and calls <see cref="StartZurActivity"/>.</summary>
    public virtual bool DeferZurInitialization => false;

    /// <summary>May come while the page's shell is hidden.</summary>
    public virtual void Initialize(AIStoryPageData pageData, AIStoryBookController bookController)
    {
        PageData = pageData;
        BookController = bookController;
    }

    public virtual void StartZurActivity() { }

    public virtual void OnPageDidAppear() => BookController.CanDrag = true;

    public abstract void OnPageWillDisappear();

    public abstract void Pause();

    public abstract void Resume();

    protected void NotifyActivityComplete() => OnActivityComplete?.Invoke();

    /// <summary>The page turns once by itself, even without auto-flip.</summary>
    protected void NotifyActivityCompleteWithAutoFlip() =>
        BookController.ReadingModeController.HandleActivityCompleteWithOneTimeFlip();
}

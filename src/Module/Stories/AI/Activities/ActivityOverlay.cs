namespace Pivran.Manager.Story.AIStory;

/// <summary>
/// An activity that lies over its story page. The page makes it hidden, and after each narration shows it and calls
/// <see cref="OnPageDidAppear"/> and <see cref="StartActivity"/>. Taps end here; drags go on to the book.
/// </summary>
public abstract class ActivityOverlay : Component, IClickHandler
{
    /// <summary>Left out, the mascot's states come from the story.</summary>
    [Scene] TextAsset? animationJson;

    public AIStoryBookController BookController { get; private set; }
    public AIStoryPageData PageData { get; private set; }
    public StoryPage StoryPage { get; private set; }

    /// <summary>While it is, a downward swipe does not reset the page.</summary>
    public bool IsActivityActive { get; private set; }

    public virtual bool UsesZur => true;
    public TextAsset? AnimationJson => animationJson ?? PageData.AnimationJson;

    protected abstract PageActivity Activity { get; }

    /// <summary>Once, and maybe while the page's shell is hidden.</summary>
    public virtual void Initialize(AIStoryPageData pageData, AIStoryBookController book, StoryPage page)
    {
        PageData = pageData;
        BookController = book;
        StoryPage = page;
        Activity.Initialize(pageData, book, onComplete: NotifyActivityCompleteWithAutoFlip);
    }

    public virtual void OnPageDidAppear()
    {
        IsActivityActive = true;
        Activity.Appear();
    }

    public virtual void StartActivity() => Activity.Begin();

    public virtual void OnPageWillDisappear()
    {
        IsActivityActive = false;
        Activity.Disappear();
    }

    public void Pause()
    {
        IsActivityActive = false;
        Activity.Pause();
    }

    public void Resume()
    {
        IsActivityActive = true;
        Activity.Resume();
    }

    void IClickHandler.OnClick(PointerEvent pointer) => pointer.Used = true;

    /// <summary>The page turns once by itself, even without auto-flip.</summary>
    void NotifyActivityCompleteWithAutoFlip() => BookController.ReadingModeController.HandleActivityCompleteWithOneTimeFlip();
}

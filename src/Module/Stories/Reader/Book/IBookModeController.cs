namespace Pivran.Manager.Story.Shared;

/// <summary>What a book does in one reading mode. Each story kind has one for each mode that it offers.</summary>
public interface IBookModeController
{
    /// <summary>The child has finished the book.</summary>
    event Action? OnReadingCompleted;

    /// <summary>Nothing more happens until the child goes on to the next text block or page.</summary>
    bool IsWaitingForSwipe => false;

    /// <summary>Once, before the book assembles its pages.</summary>
    void Start();

    /// <summary>When the story ends, and again when the book is destroyed.</summary>
    void Stop();

    void Pause();

    void Resume();

    /// <summary>Begins the story again at its first page.</summary>
    Task RequestReplay();

    /// <summary>Runs the page that has just been opened: narration, hints, recording.</summary>
    Task TriggerPageAction(int pageIndex);

    void OnBeginPageDrag(PointerEvent pointer);

    /// <summary>The page may fall back, or turn only now.</summary>
    void OnEndPageDrag();

    /// <summary>Wherever the child taps the page, also where nothing answers.</summary>
    void OnPageTapped() { }

    /// <param name="position">In world units.</param>
    void OnPageElementClicked(object element, Vector2 position);

    void OnPageNarrationComplete();

    /// <summary>The child swiped the page down.</summary>
    void OnResetPageRequested();

    /// <summary>The child turned past the last page.</summary>
    void NotifyReadingCompleted();

    /// <summary>The child swiped sideways while the page may not be dragged.</summary>
    void OnAttemptToTurnPageWhileBlocked();

    /// <summary>The share of the text blocks that the child has recorded, from 0 to 1.</summary>
    float GetRecordingCompletionPercentage();

    StoryMode GetStoryMode();

    /// <summary>The current page's index; in the speaking mode, the map from page index to that page's records.</summary>
    object GetDataReport();
}

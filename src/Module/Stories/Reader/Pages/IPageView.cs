namespace Pivran.Manager.Story.Shared;

/// <summary>A word or a sentence of a page, and its voice.</summary>
public interface IPageWord
{
    string Text { get; }
    AudioClip? MainAudio { get; }

    /// <summary>A child can be asked to say it after the narrator.</summary>
    bool CanBeRepeated => Text.Length > 0 && MainAudio is not null;
}

/// <summary>A thing in the picture that says its name when it is tapped.</summary>
public interface IPageElement
{
    IPageWord? WordData { get; }
}

/// <summary>A page of a picture book as the reading modes see it: a background, and text blocks shown one at a time.</summary>
public interface IPageView
{
    /// <summary>With the index of the block that was heard to its end.</summary>
    event Action<int>? OnTextBlockNarrationComplete;

    SceneObject Owner { get; }
    Vector2 ContainerSize { get; }
    Sprite? BackgroundSprite { get; }

    /// <summary>In design units.</summary>
    Vector2 BackgroundPosition { get; }

    int TextBlockCount { get; }

    /// <summary>The number of its text blocks that <see cref="IPageWord.CanBeRepeated"/>.</summary>
    int RepeatableBlockCount { get; }

    int CurrentTextBlockIndex { get; }

    /// <summary>Also on a page without text.</summary>
    bool IsOnLastTextBlock { get; }

    /// <summary>The page itself decides when its next block comes, so a swipe does not bring it.</summary>
    bool AdvancesByItself => false;

    /// <summary>The text block that is on screen.</summary>
    IPageWord? CurrentWord { get; }

    /// <summary>Builds the page that it shows anew.</summary>
    void Rebuild(IBookModeController controller);

    /// <summary>Sets all that happens on an opened page going: first of all the narration, from the block on screen.</summary>
    void StartPageLifecycle();

    void PlayNextTextBlock();

    void AdvanceToNextTextBlockSilently();

    void InterruptCurrentTextBlock();

    void StopNarration();

    void PauseNarration();

    void ResumeNarration();

    /// <summary>Whether a finished block goes on to the next by itself.</summary>
    void SetAutoFlipEnabled(bool isEnabled);

    void StartHintSequence();

    void AnimateWordInText(IPageWord word);

    /// <summary>The page was left: nothing on it sounds or blinks any more.</summary>
    void Cleanup();
}

/// <summary>The view of one kind of page record.</summary>
public interface IPageView<TPage> : IPageView where TPage : class
{
    TPage? PageData { get; }

    /// <summary>Shows a page in place of the one before. Without one the view is blank and has no text blocks.</summary>
    void Initialize(TPage? data, IBookModeController controller);

    void IPageView.Rebuild(IBookModeController controller) => Initialize(PageData, controller);
}

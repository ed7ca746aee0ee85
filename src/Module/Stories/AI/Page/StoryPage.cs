using Pivran.Game.Helper;
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>A page of an AI story. It is narrated; then stars hint at its things, or Zur comes in with its activity.</summary>
public sealed partial class StoryPage : AIBasePage
{
    [Scene] SceneObject overlayContainer;

    /// <summary>Lies beneath the picture, which makes way for reading aloud.</summary>
    [Scene] SceneObject stage;

    [Scene] MultipleChoiceOverlay? multipleChoicePrefab;
    [Scene] SpecialInteractionOverlay? specialInteractionPrefab;
    [Scene] RecordingOverlay? recordingOverlayPrefab;

    Phase phase;
    bool isPaused;

    /// <summary>A step that came due during a pause, or a question that came due while the page was turning.</summary>
    Action? heldStep;

    /// <summary>The page's course, in order.</summary>
    enum Phase { Closed, WaitingForZurToLeave, Narrating, WaitingForZurToEnter, Activity, Narrated }

    [Scene] public AIPagePicture Picture { get; private set; }

    public ActivityOverlay? ActiveOverlay { get; private set; }
    public bool IsOnLastTextBlock => Picture.IsOnLastTextBlock;
    public override bool UsesZur => ActiveOverlay is { UsesZur: true };
    public override TextAsset? AnimationJson => ActiveOverlay?.AnimationJson;
    public override bool DeferZurInitialization => ActiveOverlay is not null;

    /// <summary>A page without story content is left blank.</summary>
    public override void Initialize(AIStoryPageData pageData, AIStoryBookController bookController)
    {
        if (PageData is null)
        {
            Picture.BlockBegan += () => BookController.CanDrag = IsOnLastTextBlock;
            Picture.OnTextBlockNarrationComplete += block => BookController.InvokeOnTextBlockNarrationComplete(BookIndex, block);
        }

        base.Initialize(pageData, bookController);
        Picture.Initialize(pageData.StoryContent, bookController.ReadingModeController);
        overlayContainer.Size = Picture.ContainerSize;
        bookController.InvokeOnPageBlocksRegistered(BookIndex, Picture.TextBlockCount);
    }

    /// <summary>Where the activity cannot be played, the page stays a plain story page.</summary>
    public void AttachOverlayForActivityType(AIPageType type)
    {
        ClearOverlay();
        ActivityOverlay? template = type switch
        {
            AIPageType.MultipleChoice => multipleChoicePrefab,
            AIPageType.SpecialInteraction => specialInteractionPrefab,
            AIPageType.Recording => recordingOverlayPrefab,
            _ => null,
        };
        if (template is null || !PageData.IsActivityPlayable)
        {
            Log.Warning(template is null
                ? $"No overlay prefab configured for activity type: {type}"
                : $"[StoryPage] The {type} activity of page {PageData.PageIndex} is damaged, and is left out.");
            return;
        }

        stage.SetActive(type == AIPageType.Recording);
        ActiveOverlay = template.Copy(overlayContainer);
        ActiveOverlay.Owner.Size = template.Owner.Size * overlayContainer.Height / template.Owner.Height;
        ActiveOverlay.Initialize(PageData, BookController, this);
        ActiveOverlay.Owner.SetShown(false);
    }

    public void ClearOverlay()
    {
        ActiveOverlay?.Owner.Destroy();
        ActiveOverlay = null;
    }

    public override void OnPageDidAppear()
    {
        base.OnPageDidAppear();
        phase = Phase.WaitingForZurToLeave;
        var narrate = StepAfter(phase, () => StartNarration(0));
        if (BookController.ZurAnimator.IsVisible) BookController.ZurAnimator.WaitForTransitionComplete(narrate);
        else narrate();
    }

    public override void OnPageWillDisappear()
    {
        if (phase == Phase.Activity)
        {
            ActiveOverlay!.OnPageWillDisappear();
            ActiveOverlay.Owner.SetShown(false);
        }

        Close();
    }

    /// <summary>Before the page is narrated once more. Zur may be on his way in.</summary>
    public void Rewind()
    {
        OnPageWillDisappear();
        BookController.HideZur();
    }

    public override void Pause()
    {
        isPaused = true;
        if (phase == Phase.Activity) ActiveOverlay!.Pause();
        else StopNarration();
    }

    /// <summary>The text block that was cut off is read from its start. What was finished stays finished.</summary>
    public override void Resume()
    {
        if (!isPaused) return;
        isPaused = false;
        if (phase == Phase.Activity) ActiveOverlay!.Resume();
        else if (phase == Phase.Narrating) StartNarration(Picture.CurrentTextBlockIndex);
        else TakeHeldStep();
    }

    public void StartNarration(int startIndex)
    {
        phase = Phase.Narrating;
        BookController.IsNarrationPlaying = true;
        Picture.StartNarration(startIndex);
    }

    /// <summary>The present text block stays on screen.</summary>
    public void StopNarration()
    {
        Picture.InterruptCurrentTextBlock();
        BookController.IsNarrationPlaying = false;
    }

    /// <summary>While Zur still takes his leave, the next block is the first.</summary>
    public void PlayNextTextBlock()
    {
        var next = phase == Phase.WaitingForZurToLeave ? 0 : Picture.CurrentTextBlockIndex + 1;
        StopNarration();
        StartNarration(next);
    }

    /// <summary>Says the name of a tapped thing, shows it in a bubble and lets it hop in the text.</summary>
    public void HandleElementClick(PageElement element, Vector2 position)
    {
        if (BookController.IsNarrationPlaying || element.WordData is not { } word) return;
        if (word.MainAudio is not null) PlayAudioHelper.PlayAudio(word.MainAudio, isShareAudioSource: true);
        BookController.DisplayFloatingText(word.Text, position);
        Picture.AnimateWordInText(word);
    }

    /// <summary>The last text block has been heard.</summary>
    internal void CompleteNarration()
    {
        if (phase != Phase.Narrating) return;
        BookController.IsNarrationPlaying = false;
        BookController.InvokeOnPageNarrationComplete(BookIndex);
        if (ActiveOverlay is null)
        {
            phase = Phase.Narrated;
            Picture.HintOnce();
            NotifyActivityComplete();
            return;
        }

        phase = Phase.WaitingForZurToEnter;
        if (UsesZur) BookController.BringInZur(this, StepAfter(phase, StartOverlay));
        else StartOverlay();
    }

    protected override void OnFrame()
    {
        if (heldStep is not null && !isPaused && !BookController.Book.IsTurning) TakeHeldStep();
    }

    /// <summary>A page that turns away asks nothing. It may still fall back, and then asks.</summary>
    void StartOverlay()
    {
        if (BookController.Book.IsTurning)
        {
            heldStep = StartOverlay;
            return;
        }

        phase = Phase.Activity;
        ActiveOverlay!.Owner.SetShown(true);
        ActiveOverlay.OnPageDidAppear();
        ActiveOverlay.StartActivity();
    }

    /// <summary>A callback for the end of a wait. It is void once the page has moved on, and is held during a pause.</summary>
    Action StepAfter(Phase wait, Action step) => () =>
    {
        if (phase != wait) return;
        if (isPaused) heldStep = step;
        else step();
    };

    void TakeHeldStep()
    {
        var step = heldStep;
        heldStep = null;
        step?.Invoke();
    }

    void Close()
    {
        phase = Phase.Closed;
        isPaused = false;
        heldStep = null;
        BookController.IsNarrationPlaying = false;
        Picture.Cleanup();
        BackgroundImage.Alpha = 1;
    }
}

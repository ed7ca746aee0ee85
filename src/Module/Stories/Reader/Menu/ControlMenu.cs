using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Story.Shared;

/// <summary>On the bus: a paused story goes on.</summary>
public readonly record struct StoryResumedEvent;

/// <summary>The menu that slides down over a story. It only raises events; the reader screen does the work.</summary>
public sealed class ControlMenu : Component, IClickHandler, EventListener<StoryResumedEvent>
{
    [Scene] SceneObject controlPanel;
    [Scene] Text titleText, authorText;
    [Scene] SceneObject keys, autoFlipRow;
    [Scene] ToggleButton autoFlipToggle;
    [Scene] TrackableButton replayButton, pauseButton, resumeButton, endButton, shareButton;
    [Scene] float animationDuration = 0.3f;

    static ControlMenu? latest;

    bool isAnimating;
    Vector2 initialPosition;

    static ControlMenu() => Runtime.OnReset(() => latest = null);

    public event Action? OnReplayClicked, OnPauseClicked, OnResumeClicked, OnEndClicked, OnShareClicked;

    public event Action<bool>? OnAutoFlipToggled;

    /// <summary>It covers the page, of which no tour can tell anything then.</summary>
    public static bool IsOpen => latest.OrNull() is { Owner.ActiveInHierarchy: true };

    Vector2 HiddenPosition => initialPosition with { Y = controlPanel.Height };

    public void SetData(string title, string author)
    {
        titleText.Value = title;
        authorText.Value = author;
    }

    public void Show()
    {
        if (isAnimating || Owner.ActiveSelf) return;
        latest = this;
        Owner.SetActive(true);
        controlPanel.AnchoredPosition = HiddenPosition;
        Slide(initialPosition, Ease.OutQuad);
    }

    public void Hide()
    {
        if (isAnimating || !Owner.ActiveSelf) return;
        Slide(HiddenPosition, Ease.InQuad).OnComplete(() => Owner.SetActive(false));
    }

    /// <summary>The other keys move to the middle of the board.</summary>
    public void HideAutoFlippingToggle()
    {
        autoFlipRow.SetActive(false);
        keys.AnchoredPosition = new(0, -90);
    }

    /// <summary>A tap beside the panel closes the menu.</summary>
    public void OnPointerClick(PointerEvent pointer)
    {
        if (pointer.Under == Owner) Hide();
    }

    public void OnMMEvent(StoryResumedEvent eventType) => ShowPaused(false);

    void IClickHandler.OnClick(PointerEvent pointer) => OnPointerClick(pointer);

    protected override void OnWake()
    {
        initialPosition = controlPanel.AnchoredPosition;
        replayButton.OnClick += () => OnReplayClicked?.Invoke();
        pauseButton.OnClick += Pause;
        resumeButton.OnClick += Resume;
        endButton.OnClick += () => OnEndClicked?.Invoke();
        shareButton.OnClick += Share;
        autoFlipToggle.OnValueChanged += isOn => OnAutoFlipToggled?.Invoke(isOn);
        ShowPaused(false);
        this.ObserverStartListening();
    }

    protected override void OnDestroy() => this.ObserverStopListening();

    void Pause()
    {
        ShowPaused(true);
        OnPauseClicked?.Invoke();
    }

    void Resume()
    {
        ShowPaused(false);
        OnResumeClicked?.Invoke();
    }

    void Share()
    {
        OnShareClicked?.Invoke();
        Hide();
    }

    void ShowPaused(bool isPaused)
    {
        pauseButton.Owner.SetActive(!isPaused);
        resumeButton.Owner.SetActive(isPaused);
    }

    Tween Slide(Vector2 to, Ease ease)
    {
        isAnimating = true;
        return controlPanel.MoveAnchoredTo(to, animationDuration).Eased(ease).OnComplete(() => isAnimating = false);
    }
}

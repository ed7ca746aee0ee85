using Pivran.Tracking;

namespace Pivran.Manager.Story.Shared;

/// <summary>The button of one of a story's tasks: locked, ready or completed, with a pulse that draws the child's eye.</summary>
public abstract class TaskButton : Component
{
    [Scene] TrackableButton button;
    [Scene] Image backgroundImage;
    [Scene] SceneObject completedTag, lockedTag;
    [Scene] Color activeColor, disabledColor;

    /// <summary>The part that pulses.</summary>
    [Scene] SceneObject animatedRectTransform;

    [Scene] float pulseScale = 1.1f;

    /// <summary>Seconds for growing and shrinking once.</summary>
    [Scene] float pulseDuration = 1;

    [Scene] Ease pulseEase = Ease.InOutSine;

    Action? onButtonClicked;

    public void SetOnClickedCallback(Action callback) => onButtonClicked = callback;

    public void RemoveOnClickedCallback() => onButtonClicked = null;

    /// <summary>Always from the rest size, or the button would grow with every return to its screen.</summary>
    public void StartPulseEffect()
    {
        StopPulseEffect();
        if (IsLive)
            animatedRectTransform.ScaleTo(pulseScale, pulseDuration / 2).Eased(pulseEase)
                .Looped(Tween.Forever, LoopMode.ThereAndBack);
    }

    public void StopPulseEffect()
    {
        animatedRectTransform.KillTweens();
        animatedRectTransform.Scale = Vector2.One;
    }

    protected void Show(bool isEnabled, bool isCompleted)
    {
        button.interactable = isEnabled;
        backgroundImage.Color = isEnabled ? activeColor : disabledColor;
        completedTag.SetActive(isCompleted);
        lockedTag.SetActive(!isEnabled);
    }

    protected override void OnEnable() => button.OnClick += HandleClick;

    protected override void OnDisable()
    {
        button.OnClick -= HandleClick;
        StopPulseEffect();
    }

    void HandleClick() => onButtonClicked?.Invoke();
}

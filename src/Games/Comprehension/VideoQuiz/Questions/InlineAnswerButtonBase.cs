/*
 * An answer button that panels use again for question after question. Setup wipes what the last
 * question left and lets the subclass fill in text or picture; the panel then fades the button in
 * and opens it. A tap goes through OnClick to the callback given to Setup, and the panel decides
 * which feedback to play.
 */
namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>One answer to a question of either kind.</summary>
public abstract class InlineAnswerButtonBase : AnswerButton
{
    const float TapPopDuration = 0.3f, TapPopStartScale = 0.8f;

    [Scene] CanvasGroup canvasGroup;
    [Scene] Image correctVisualEffect;
    [Scene] float correctVisualDuration = 0.6f, correctVisualStartScale = 0.3f, correctVisualEndScale = 1.25f;
    /// <summary>
    /// Holds the lock itself: IsLocked reads whether it is active, and the panel leaves such a
    /// button closed when it opens the others.
    /// </summary>
    [Scene] SceneObject lockedOverlay;
    [Scene] Color correctColor, incorrectColor;

    Action? onTap;

    public AnswerData Answer { get; private set; }

    /// <summary>It was the wrong answer just now: it is darkened, and stays closed.</summary>
    public bool IsLocked => lockedOverlay.ActiveSelf;

    /// <summary>Makes it that answer: at its place, but unseen and closed.</summary>
    public void Setup(AnswerData answer, float x, bool isLocked, Action onClick)
    {
        Answer = answer;
        IsCorrect = answer.IsCorrect;
        IsOpen = false;
        onTap = onClick;
        // Tweens from the last question may still run, and would overwrite the scale and alpha set
        // below.
        Owner.KillTweens();
        canvasGroup.KillTweens();
        Owner.Scale = Vector2.One;
        Owner.AnchoredPosition = new Vector2(x, 0);
        canvasGroup.Alpha = 0;
        lockedOverlay.SetActive(isLocked);
        ResetVisual();
        // Has to follow the assignment of Answer, which the subclasses read.
        SetupContent();
    }

    public void PlayTapPop()
    {
        Owner.Scale = new Vector2(TapPopStartScale);
        ScaleTo(1, TapPopDuration, Ease.OutBack);
    }

    public Task PlayAppear(float seconds, CancellationToken cancel) =>
        canvasGroup.FadeTo(1, seconds).Eased(Ease.OutCubic).Await(cancel);

    /// <summary>
    /// Only fades: the button stays active, and whether it is open does not change.
    /// </summary>
    public void PlayDisappear(float seconds) => canvasGroup.FadeTo(0, seconds).Eased(Ease.OutCubic);

    public void PlayCorrectFeedback()
    {
        ShowVerdict(correctColor);
        // With the default values the burst grows from 0.3 to 1.25 while it fades out over 0.6 s.
        // It ends unseen but active, until ResetVisual switches it off.
        var burst = correctVisualEffect.Owner;
        burst.SetActive(true);
        burst.Scale = new Vector2(correctVisualStartScale);
        burst.ScaleTo(correctVisualEndScale, correctVisualDuration);
        correctVisualEffect.Alpha = 1;
        correctVisualEffect.FadeTo(0, correctVisualDuration).Eased(Ease.InQuad);
    }

    public void PlayIncorrectFeedback()
    {
        ShowVerdict(incorrectColor);
        Shake(0.4f, strength: 20, vibrato: 15);
    }

    public void ResetVisual()
    {
        ClearVerdict();
        correctVisualEffect.Owner.SetActive(false);
    }

    public void PlayBlinkLoop() => Pulse(1.05f, 0.35f);

    public void StopBlink()
    {
        // Resets the scale only while it pulses, so another scale tween is left alone.
        if (IsPulsing) ScaleTo(1, 0);
    }

    protected abstract void SetupContent();

    protected override void OnClick()
    {
        // The callback goes first: the panel stops the blink in it, which sets the scale to 1, and
        // the pop then starts from 0.8.
        onTap?.Invoke();
        PlayTapPop();
    }
}

public sealed class InlineTextAnswerButton : InlineAnswerButtonBase
{
    [Scene] Text answerText;

    protected override void SetupContent() => answerText.Value = Answer.AnswerText ?? "";
}

public sealed class InlineImageAnswerButton : InlineAnswerButtonBase
{
    [Scene] Image thumb;

    protected override void SetupContent()
    {
        thumb.Sprite = Answer.AnswerImage;
        // Hidden without a picture, so that no empty image shows.
        thumb.Owner.SetActive(Answer.AnswerImage is not null);
    }
}

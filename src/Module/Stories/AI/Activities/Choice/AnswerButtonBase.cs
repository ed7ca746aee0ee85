using Pivran.Game.Helper;

namespace Pivran.Manager.Story.AIStory;

public enum AnswerButtonType { Image, Audio, Text }

/// <summary>One of the two answers to a question. It is unseen until it has appeared.</summary>
public abstract class AnswerButtonBase : Component, IClickHandler
{
    const int ShakeVibrations = 15;

    [Scene] protected float feedbackDuration = 0.5f;
    [Scene] CanvasGroup canvasGroup;
    [Scene] AudioClip? correctSoundEffect, incorrectSoundEffect;
    [Scene] float shakeStrength = 20;
    [Scene] Image buttonBackground;
    [Scene] SceneObject correctVisualEffect;
    [Scene] Sprite normalButtonSprite, correctButtonSprite, incorrectButtonSprite;

    Tween? feedbackSequence;
    Vector2 initialPosition;

    protected enum Look { Normal, Correct, Incorrect }

    public Action? OnClick { get; set; }
    public AnswerData AnswerData { get; private set; }

    public void Setup(AnswerData answer)
    {
        AnswerData = answer;
        initialPosition = Owner.AnchoredPosition;
        SetupContent(answer);
        ResetVisualState();
    }

    public void SetInteractable(bool isInteractable) => canvasGroup.Interactable = isInteractable;

    public Task PlayAppearAnimation(float duration, CancellationToken cancel)
    {
        canvasGroup.Alpha = 0;
        return canvasGroup.FadeTo(1, duration).Eased(Ease.OutCubic).Await(cancel);
    }

    public void PlayDisappearAnimation(float duration) => canvasGroup.FadeTo(0, duration).Eased(Ease.OutCubic);

    public void PlayCorrectFeedback(Action onComplete)
    {
        Announce(Look.Correct, correctSoundEffect);
        Run(Tweens.After(feedbackDuration, null), onComplete);
    }

    public void PlayIncorrectFeedback(Action onComplete)
    {
        Announce(Look.Incorrect, incorrectSoundEffect);
        Run(Owner.Shake(feedbackDuration, new Vector2(shakeStrength, 0), ShakeVibrations).Eased(Ease.OutQuad), onComplete);
    }

    public void MoveToCenterPosition(float moveDuration, Ease moveEase, Action onComplete) =>
        Run(Owner.MoveLocalTo(Owner.Parent!.Rect.Center, moveDuration).Eased(moveEase), onComplete);

    public void ResetToNormalVisual()
    {
        feedbackSequence?.Kill();
        ShowLook(Look.Normal);
    }

    /// <summary>Back in its place, unseen and deaf to taps.</summary>
    public void ResetVisualState()
    {
        ResetToNormalVisual();
        Owner.AnchoredPosition = initialPosition;
        canvasGroup.KillTweens();
        canvasGroup.Alpha = 0;
        SetInteractable(false);
    }

    void IClickHandler.OnClick(PointerEvent pointer)
    {
        if (canvasGroup.Interactable) OnClick?.Invoke();
    }

    protected static void Fill(Text label, string? text)
    {
        label.Value = text ?? "";
        label.Owner.SetActive(label.Value.Length > 0);
    }

    protected static void Fill(Image image, Sprite? picture)
    {
        image.Sprite = picture;
        image.Owner.SetActive(picture is not null);
    }

    protected abstract void SetupContent(AnswerData answer);

    protected virtual void ShowLook(Look look)
    {
        buttonBackground.Sprite = look switch
        {
            Look.Correct => correctButtonSprite,
            Look.Incorrect => incorrectButtonSprite,
            _ => normalButtonSprite,
        };
        correctVisualEffect.SetActive(look == Look.Correct);
    }

    void Announce(Look look, AudioClip? sound)
    {
        if (sound is not null) PlayAudioHelper.PlayAudio(sound, isShareAudioSource: true);
        ShowLook(look);
    }

    void Run(Tween feedback, Action onComplete)
    {
        feedbackSequence?.Kill();
        feedbackSequence = feedback.For(Owner).OnComplete(onComplete);
    }
}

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
        PlayEffect(correctSoundEffect);
        ApplyCorrectVisualFeedback();
        Run(Tweens.After(feedbackDuration, null), onComplete);
    }

    public void PlayIncorrectFeedback(Action onComplete)
    {
        PlayEffect(incorrectSoundEffect);
        ApplyIncorrectVisualFeedback();
        Run(Owner.Shake(feedbackDuration, new Vector2(shakeStrength, 0), ShakeVibrations).Eased(Ease.OutQuad), onComplete);
    }

    public void MoveToCenterPosition(float moveDuration, Ease moveEase, Action onComplete) =>
        Run(Owner.MoveLocalTo(Owner.Parent!.Rect.Center, moveDuration).Eased(moveEase), onComplete);

    public void ResetToNormalVisual()
    {
        feedbackSequence?.Kill();
        ResetTypeSpecificState();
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

    protected virtual void ApplyCorrectVisualFeedback()
    {
        buttonBackground.Sprite = correctButtonSprite;
        correctVisualEffect.SetActive(true);
    }

    protected virtual void ApplyIncorrectVisualFeedback() => buttonBackground.Sprite = incorrectButtonSprite;

    protected virtual void ResetTypeSpecificState()
    {
        buttonBackground.Sprite = normalButtonSprite;
        correctVisualEffect.SetActive(false);
    }

    static void PlayEffect(AudioClip? sound)
    {
        if (sound is not null) PlayAudioHelper.PlayAudio(sound, isShareAudioSource: true);
    }

    void Run(Tween feedback, Action onComplete)
    {
        feedbackSequence?.Kill();
        feedbackSequence = feedback.For(Owner).OnComplete(onComplete);
    }
}

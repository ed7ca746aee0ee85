using PivranBase.Observer;

namespace Pivran.Game.HowMany;

/// <summary>A number key whose face sinks under the finger. It answers at the release, wherever that happens.</summary>
public sealed class ButtonAnswerController : Touchable, IPressHandler, IReleaseHandler
{
    const float MOVE_DISTANCE = 28, PressSeconds = 0.1f;

    [Scene] Text answer;
    [Scene] SceneObject imageForeground;
    [Scene] Image shadowButton, foregroundButton;

    Vector2 originalPosition;
    Sprite? shadowNormal, foregroundNormal;
    Tween? pressing;
    bool isPressed;

    public bool IsCorrect { get; set; }

    public AudioClip? AudioAnswer { get; set; }

    public Vector2 OriginPos { get; private set; }

    public void OnPress(PointerEvent pointer)
    {
        isPressed = true;
        MoveFace(Sink);
    }

    public void OnRelease(PointerEvent pointer)
    {
        MoveFace(Rise);
        if (!IsOpen || !isPressed || pointer.IsCancelled) return;
        isPressed = false;
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Answer, this));
    }

    /// <summary>A whole press without a finger.</summary>
    public void HandelClick() => MoveFace(() => new Sequence().Then(Sink()).Then(Rise()).For(Owner));

    /// <summary>A finger that still holds the key from the last turn does not answer in this one.</summary>
    public void SetAnswer(string text)
    {
        answer.Value = text;
        isPressed = false;
    }

    public void SlideTo(Vector2 position) => Owner.MoveTo(position, 0.5f).Eased(Ease.Linear);

    public void SetImageButton(Sprite? shadow, Sprite? face)
    {
        shadowButton.Sprite = shadow;
        foregroundButton.Sprite = face;
    }

    public void ResetImageButton() => SetImageButton(shadowNormal, foregroundNormal);

    protected override void OnWake()
    {
        base.OnWake();
        OriginPos = Owner.Position;
        originalPosition = imageForeground.AnchoredPosition;
        shadowNormal = shadowButton.Sprite;
        foregroundNormal = foregroundButton.Sprite;
    }

    Tween Sink() => imageForeground.MoveAnchoredYTo(originalPosition.Y - MOVE_DISTANCE, PressSeconds).Eased(Ease.OutQuad);

    Tween Rise() => imageForeground.MoveAnchoredYTo(originalPosition.Y, PressSeconds).Eased(Ease.InQuad);

    void MoveFace(Func<Tween> movement)
    {
        pressing?.Kill();
        pressing = movement();
    }
}

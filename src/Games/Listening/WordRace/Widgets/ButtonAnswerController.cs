using PivranBase.Observer;

namespace Pivran.Game.DizeduvOzaruvazUvur;

/// <summary>A word on a key that stays down under the finger. Press and release are reported apart.</summary>
public sealed class ButtonAnswerController : Touchable, IPressHandler, IReleaseHandler
{
    const float MoveDistance = 18, PressSeconds = 0.1f;

    static readonly KeyColors Correct = new(Color.Parse("#43FF93"), Color.Parse("#0BD35C"));
    static readonly KeyColors Wrong = new(Color.Parse("#FF4A4A"), Color.Parse("#D10000"));

    [Scene] Image imageFrouground, imageBackground;

    KeyColors origin;
    float originalY;

    [Scene] public Text TextAnswer { get; private set; }

    public bool IsCorrect { get; private set; }

    /// <summary>Without an answer the button is hidden.</summary>
    public void SetupData(Answer? answer)
    {
        TextAnswer.Value = answer?.TextAnswer ?? "";
        IsCorrect = answer?.IsCorrect ?? false;
        IsChosen = false;
        Owner.SetActive(answer is not null);
    }

    public void ChangeColorButton(bool isCorrect) => Paint(isCorrect ? Correct : Wrong);

    public void ResetColor() => Paint(origin);

    public void OnPress(PointerEvent pointer) =>
        Move(originalY - MoveDistance, Ease.OutBounce, AnswerChanel.Type.ClickAnswerDown);

    public void OnRelease(PointerEvent pointer) =>
        Move(originalY, Ease.InBounce, pointer.IsCancelled ? AnswerChanel.Type.None : AnswerChanel.Type.ClickAnswerUp);

    protected override void OnWake()
    {
        base.OnWake();
        origin = new(imageFrouground.Color, imageBackground.Color);
        originalY = imageFrouground.Owner.AnchoredPosition.Y;
    }

    void Move(float y, Ease ease, AnswerChanel.Type report)
    {
        imageFrouground.Owner.KillTweens();
        imageFrouground.Owner.MoveAnchoredYTo(y, PressSeconds).Eased(ease);
        ObserverManager.TriggerEvent(new AnswerChanel(report, this));
    }

    void Paint(KeyColors colors)
    {
        imageFrouground.Color = colors.Front;
        imageBackground.Color = colors.Back;
    }

    readonly record struct KeyColors(Color Front, Color Back);
}

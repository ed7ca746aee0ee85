/*
 * Shows one of the offered numbers and reports a tap by sending itself as an Answer. The states
 * set its number and whether it is correct, swap its image after a wrong pick and reset it between
 * turns.
 */
using PivranBase.Observer;

namespace Pivran.Game.LetCount;

/// <summary>A shell with a number.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    [Scene] Image image;
    [Scene] Text answer;

    Sprite? imageOrigin;

    /// <summary>Its world position while the answer bar is out of view.</summary>
    public Vector2 OriginPos { get; private set; }

    public string GetAnswer() => answer.Value;

    public void SetAnswer(string number) => answer.Value = number;

    public void FadeButton(float alpha) => Owner.Require<CanvasGroup>().FadeTo(alpha, 0.2f).Eased(Ease.Linear);

    public void SetImageWrong(Sprite sprite) => image.Sprite = sprite;

    public void SetOriginImage() => image.Sprite = imageOrigin;

    /// <summary>
    /// Makes the button invisible and unmarked for the next deal of numbers.
    /// </summary>
    public void HandleResetButton()
    {
        FadeButton(0);
        Owner.Position = OriginPos;
        IsCorrect = IsChosen = false;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Answer, this));

    /// <summary>
    /// Look and place are noted before any state changes them, so the answer bar has to be out of
    /// view at this moment.
    /// </summary>
    protected override void OnWake()
    {
        base.OnWake();
        imageOrigin = image.Sprite;
        OriginPos = Owner.Position;
    }
}

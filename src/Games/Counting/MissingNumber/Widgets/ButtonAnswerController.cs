using PivranBase.Observer;

namespace Pivran.Game.NumberChallenge;

/// <summary>A number block on the rug.</summary>
public sealed class ButtonAnswerController : DragPiece
{
    [Scene] Image imageBackground;

    [Scene] public Text Answer { get; set; }

    public string GetAnswer() => Answer.Value;

    public void SetAnswer(string text) => Answer.Value = text;

    public Sprite? GetImageBackground() => imageBackground.Sprite;

    public void FadeButton(float alpha) => Owner.Require<CanvasGroup>().FadeTo(alpha, 0.3f).Eased(Ease.Linear);

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.PointerDown, this));

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.PointerUp, this));
}

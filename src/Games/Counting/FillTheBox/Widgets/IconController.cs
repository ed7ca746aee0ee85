using PivranBase.Observer;

namespace Pivran.Game.FunQuizzesTwo;

/// <summary>The copy that the child carries off a stand. It is unseen at rest; the picture on the stand never moves.</summary>
public sealed class IconController : DragPiece
{
    const float WobbleStrength = 0.12f, WobbleSeconds = 0.3f;

    [Scene] Image image, imageIconMove;

    public Sprite? Sprite => image.Sprite;

    public SceneObject Stand => Owner.Parent!;

    public void SetData(Answer answer)
    {
        image.Sprite = imageIconMove.Sprite = answer.Sprite;
        image.Owner.AnchoredPosition = imageIconMove.Owner.AnchoredPosition =
            new(0, -Footing.HoverOf(answer.Sprite, image.Owner.Height));
        IsCorrect = answer.IsRight;
        Stand.SetActive(true);
    }

    public void SetActiveIconMove(bool isActive) => imageIconMove.Owner.SetActive(isActive);

    protected override void OnPickUp()
    {
        Stand.MoveToFront();
        image.Owner.KillTweens(complete: true);
        image.Owner.PunchScale(WobbleStrength, WobbleSeconds, vibrato: 3);
    }

    protected override void OnCarry() => ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.BeginDrag));

    protected override void OnDrop()
    {
        if (WasCarried) ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.EndDrag));
    }
}

using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

/// <summary>The feature word that the child drags.</summary>
public sealed class ItemController : DragPiece
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    [Scene] Text textItem;

    public ItemQuestion Question { get; private set; }

    public void SetUpItemQuestion(ItemQuestion question)
    {
        Question = question;
        textItem.Value = question.TextItem;
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
    }

    public Tween ScaleOutItem(float duration) => Owner.ScaleTo(1, duration).Eased(Ease.OutElastic);

    public Task ResetPosition(CancellationToken cancel) => ReturnHome(0.5f, cancel, Ease.InOutBack);

    public Tween Shake() => Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragStart));

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragEnd));
}

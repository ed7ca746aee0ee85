using PivranBase.Observer;

namespace Pivran.Game.FunQuizzesSortingTwo;

/// <summary>A picture on a shelf.</summary>
public sealed class ItemController : DragPiece
{
    [Scene] Image imageItem;

    /// <summary>It was put into the basket in this turn.</summary>
    public bool IsDraged { get; set; }

    /// <summary>It has been carried, so even a tap on it is a wrong attempt until the question was heard again.</summary>
    public bool IsDragging { get; set; }

    public void SetmageItem(Sprite? picture) => imageItem.Sprite = picture;

    public Sprite? GetImageItem() => imageItem.Sprite;

    public Task Popup(float scale, float seconds, CancellationToken cancel) =>
        imageItem.Owner.ScaleTo(scale, seconds).Eased(Ease.InOutCubic).Await(cancel);

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.PointerDown, this));

    protected override void OnCarry() => IsDragging = true;

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.PointerUp, this));
}

using PivranBase.Observer;

namespace Pivran.Game.PuzzleFun;

/// <summary>A piece. Its rectangle is its cell of the board; its picture is larger, to hold the knobs.</summary>
public sealed class ChildItemController : DragPiece
{
    [Scene] Image childItem;

    [Scene] public int TypeBoard { get; set; }

    public Sprite Sprite => childItem.Sprite!;

    /// <summary>The name that pairs it with its slot.</summary>
    public string Index => Sprite.Name;

    /// <summary>It has been placed.</summary>
    public bool IsRight { get; set; }

    public void SetChildItem(Sprite picture) => childItem.Sprite = picture;

    /// <summary>Hides it on its slot, from where it will be scattered.</summary>
    public void LayOn(TargetAnswerController slot)
    {
        IsRight = false;
        IsOpen = false;
        Owner.Position = slot.Owner.Position;
        SetActiveItem(false);
    }

    public void SetActiveItem(bool isShown) => Owner.SetActive(isShown);

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.PointerDown, this));

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.PointerUp, this));
}

using PivranBase.Observer;

namespace Pivran.Game.ShadowMatching;

/// <summary>A picture that the child carries to its shadow.</summary>
public sealed class ItemController : DragPiece
{
    const float PopSeconds = 0.35f;

    [Scene] Image item;

    public int ID { get; private set; }

    public AudioClip? AudioItem { get; private set; }

    /// <summary>It lies on its shadow.</summary>
    public bool IsMatch { get; private set; }

    public void SetData(Item word)
    {
        ID = word.Id;
        AudioItem = word.AudioClip;
        IsMatch = false;
        item.Sprite = word.Sprite;
        item.Owner.Scale = Vector2.Zero;
        item.Owner.ScaleTo(1, PopSeconds).Eased(Ease.OutBack);
    }

    public void SetOriginPos()
    {
        SettleHere();
        DebugPivran.Log(() => $"SetOriginal Pos{Home.X} {Home.Y}");
    }

    public void ResetPos()
    {
        JumpHome();
        DebugPivran.Log(() => $"Reset Pos{Home.X} {Home.Y}");
    }

    /// <summary>Lands on its shadow for good.</summary>
    public void Right(Vector2 position)
    {
        IsOpen = false;
        IsMatch = IsChosen = true;
        Owner.Position = position;
    }

    protected override void OnCarry() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerStatus.BeginDrag, this));

    protected override void OnDrop() =>
        ObserverManager.TriggerEvent(new AnswerChannel(WasCarried ? AnswerStatus.EndDrag : AnswerStatus.Click, this));
}

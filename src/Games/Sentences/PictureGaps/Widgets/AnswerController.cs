using PivranBase.Observer;

namespace Pivran.Game.IconFilling;

/// <summary>A picture that the child carries to a blank.</summary>
public sealed class AnswerController : DragPiece
{
    const float ScaleInBlank = 0.7f;

    [Scene] Image icon;

    public int ID { get; private set; }

    /// <summary>It lies in its blank.</summary>
    public bool IsRight { get; private set; }

    public Sprite? Sprite => icon.Sprite;

    /// <param name="scale">Of the picture while it is not in a blank.</param>
    public void SetData(Answer answer, Vector2 home, float scale)
    {
        ID = answer.Id;
        IsRight = IsChosen = IsOpen = false;
        Owner.Scale = Vector2.One;
        icon.Sprite = answer.Sprite;
        icon.Owner.Scale = new(scale);
        Home = home;
        JumpHome();
    }

    public void Settle(BlankController blank)
    {
        IsOpen = false;
        IsRight = IsChosen = true;
        Owner.Position = blank.Owner.Position;
        Owner.Scale = new(blank.PictureScale);
        Owner.SiblingIndex = 0;
        icon.Owner.Scale = new(ScaleInBlank);
    }

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.BeginDrag));

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.EndDrag));
}

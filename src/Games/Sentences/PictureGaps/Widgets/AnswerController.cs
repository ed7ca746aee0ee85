using PivranBase.Observer;

namespace Pivran.Game.IconFilling;

/// <summary>A picture that the child carries to a blank.</summary>
public sealed class AnswerController : DragPiece
{
    const float ScaleInBlank = 0.7f, WobbleStrength = 0.08f, WobbleSeconds = 0.3f;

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
        icon.Owner.KillTweens();
        icon.Owner.Scale = new(ScaleInBlank);
    }

    /// <summary>A mere tap makes the picture wobble, and is no drag.</summary>
    protected override void OnPickUp()
    {
        icon.Owner.KillTweens(complete: true);
        icon.Owner.PunchScale(WobbleStrength, WobbleSeconds, vibrato: 3);
    }

    protected override void OnCarry() => ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.BeginDrag));

    protected override void OnDrop()
    {
        if (WasCarried) ObserverManager.TriggerEvent(new AnswerChannel(this, AnswerStatus.EndDrag));
    }
}

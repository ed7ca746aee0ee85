using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

/// <summary>The feature word that the child drags.</summary>
public sealed class ItemController : DragPiece
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;
    const float Narrowest = 360, Widest = 680, SideMargins = 120;

    [Scene] Text textItem;

    /// <summary>The picture that it describes.</summary>
    public int IdItem { get; private set; }

    public AudioClip? AudioItem { get; private set; }

    /// <summary>Prepares the next word, still without size.</summary>
    public void SetUpItemQuestion(ItemQuestion question)
    {
        textItem.Value = question.TextItem;
        Owner.Width = Math.Clamp(textItem.PreferredWidth + SideMargins, Narrowest, Widest);
        IdItem = question.IdItem;
        AudioItem = question.AudioIteam;
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
    }

    public string GetTextItem() => textItem.Value;

    public Tween ScaleOutItem(float duration) => Owner.ScaleTo(1, duration).Eased(Ease.OutElastic);

    public Task ResetPosition(CancellationToken cancel) => ReturnHome(0.5f, cancel, Ease.InOutBack);

    public Tween Shake() => Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragStart, this));

    protected override void OnDrop()
    {
        DebugPivran.Log(() => "OnEndDrag");
        ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.DragEnd, this));
    }
}

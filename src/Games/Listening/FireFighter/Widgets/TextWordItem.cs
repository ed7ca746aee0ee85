namespace Pivran.Game.FireFighter;

/// <summary>The word on a puff of steam.</summary>
public sealed class TextWordItem : Component
{
    const float TIME_MOVE = 0.3f, TIME_SCALE = 0.3f, SCALE_TEXT = 1.5f;

    [Scene] public Text Txt { get; set; }

    /// <summary>Flies to its parent's middle and grows.</summary>
    public void MoveText()
    {
        Owner.MoveLocalTo(Vector2.Zero, TIME_MOVE).Eased(Ease.Linear);
        Owner.ScaleTo(SCALE_TEXT, TIME_SCALE).Eased(Ease.Linear);
    }
}

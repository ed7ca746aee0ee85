namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The line in which the words of a finished sentence gather, on a girder that the crane lets down for them.</summary>
public sealed class BrickLayerMoveText : Component
{
    const float CraneSeconds = 0.6f;

    [Scene] SceneObject girder;
    [Scene] Vector2 lowered, raised;

    /// <summary>Between two texts, in their own units.</summary>
    [Scene] float spacing;

    /// <summary>
    /// A sentence that is wider than the line shrinks on the way. A text of two lines becomes one where it has room for it.
    /// </summary>
    public void Gather(List<Text> texts, float seconds)
    {
        var widths = texts.ConvertAll(text => text.PreferredWidth);
        var unit = texts[0].Owner.DirectionToWorld(Vector2.UnitX).X;
        var scale = Math.Min(1, Owner.WorldBounds.Width / (unit * (widths.Sum() + spacing * (texts.Count - 1))));
        girder.MoveLocalTo(lowered, CraneSeconds).Eased(Ease.OutBack);
        foreach (var (text, x) in texts.Zip(CentredRow.Places(widths, spacing)))
        {
            text.Owner.MoveTo(Owner.Position + new Vector2(x * unit * scale, 0), seconds).Eased(Ease.InQuad)
                .OnComplete(() => text.Wrap = false);
            text.Owner.ScaleTo(scale, seconds);
        }
    }

    public void Withdraw() => girder.MoveLocalTo(raised, CraneSeconds).Eased(Ease.InQuad);
}

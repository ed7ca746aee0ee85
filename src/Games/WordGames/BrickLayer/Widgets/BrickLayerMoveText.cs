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
    /// The sentence becomes as large as the line has room for. A text of two lines becomes one.
    /// </summary>
    public void Gather(List<Text> texts, float largestFont, float seconds)
    {
        var widths = texts.ConvertAll(text => text.PreferredWidth);
        var unit = texts[0].Owner.DirectionToWorld(Vector2.UnitX).X;
        var width = unit * (widths.Sum() + spacing * (texts.Count - 1));
        var scale = Math.Min(largestFont / texts[0].FontSize, Owner.WorldBounds.Width / width);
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

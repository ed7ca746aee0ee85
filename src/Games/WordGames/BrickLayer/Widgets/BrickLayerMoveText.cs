namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The line in which the words of a finished sentence gather.</summary>
public sealed class BrickLayerMoveText : Component
{
    [Scene] float spacing;

    public void Gather(List<Text> texts, float seconds)
    {
        foreach (var (text, x) in texts.Zip(CentredRow.Places(texts.ConvertAll(text => text.PreferredWidth), spacing)))
            text.Owner.MoveTo(Owner.ToWorld(new(x, 0)), seconds).Eased(Ease.InQuad);
    }
}

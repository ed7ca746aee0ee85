namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The line in which the words of a finished sentence gather.</summary>
public sealed class BrickLayerMoveText : Component
{
    [Scene] float spacing;

    public void Gather(List<Text> texts, float seconds)
    {
        var left = -(texts.Sum(text => text.PreferredWidth + spacing) - spacing) / 2;
        foreach (var text in texts)
        {
            text.Owner.MoveTo(Owner.ToWorld(new(left + text.PreferredWidth / 2, 0)), seconds).Eased(Ease.InQuad);
            left += text.PreferredWidth + spacing;
        }
    }
}

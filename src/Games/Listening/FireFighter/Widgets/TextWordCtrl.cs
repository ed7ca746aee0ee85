namespace Pivran.Game.FireFighter;

/// <summary>The place to which the words fly. It makes a label for each.</summary>
public sealed class TextWordCtrl : Component
{
    [Scene] TextWordItem txtOb;

    public TextWordItem CloneTxtWord(Vector2 position, string content)
    {
        var label = txtOb.Copy(Owner);
        label.Owner.SetActive(true);
        label.Owner.Position = position;
        label.Txt.Value = content;
        return label;
    }
}

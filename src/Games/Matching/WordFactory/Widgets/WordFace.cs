namespace Pivran.Game.WordFactory;

/// <summary>The face of a question or answer card: its word as a picture or as a text.</summary>
public sealed class WordFace : Component
{
    [Scene] Image iconItem;

    [Scene] public Text TxtItem { get; set; }

    public void Show(Word word)
    {
        iconItem.Sprite = word.Sprite;
        iconItem.Owner.SetActive(word.Sprite is not null);
        TxtItem.Value = word.Text;
    }
}

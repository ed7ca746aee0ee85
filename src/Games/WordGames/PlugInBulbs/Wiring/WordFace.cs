namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>What a card or a box shows of its word: the picture, the text, or both.</summary>
public sealed class WordFace : Component
{
    [Scene] SceneObject bgTextAndImage, bgImage, bgText;

    public void Show(BERV09PIBPictureData word, ContentType type, ContentType pictureAloneIn)
    {
        var shown = type == ContentType.Both ? bgTextAndImage : type == pictureAloneIn ? bgImage : bgText;
        foreach (var background in (SceneObject[])[bgTextAndImage, bgImage, bgText]) background.SetActive(background == shown);
        shown.GetInChildren<Image>()?.Sprite = word.image;
        shown.GetInChildren<Text>()?.Value = word.text;
    }
}

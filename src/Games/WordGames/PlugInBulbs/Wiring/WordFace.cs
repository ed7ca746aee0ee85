namespace Pivran.XQ5.BERV09PlugInBulds;

/// <summary>What a card or a box shows of its word: the picture, the text, or both.</summary>
public sealed class WordFace : Component
{
    const float LargestFont = 104, LargestFontUnderPicture = 50;

    [Scene] SceneObject bgTextAndImage, bgImage, bgText;

    Text? contentText;

    /// <summary>Writes the words of a row in letters of one size.</summary>
    public static void ShareSize(IEnumerable<WordFace> row, ContentType type)
    {
        var labels = row.Select(face => face.contentText).OfType<Text>().ToList();
        if (labels.Count > 0) labels.ShareSmallestSize(type == ContentType.Both ? LargestFontUnderPicture : LargestFont);
    }

    public void Show(BERV09PIBPictureData word, ContentType type, ContentType pictureAloneIn)
    {
        var currentBgContent = type == ContentType.Both ? bgTextAndImage : type == pictureAloneIn ? bgImage : bgText;
        foreach (var background in (SceneObject[])[bgTextAndImage, bgImage, bgText])
            background.SetActive(background == currentBgContent);
        currentBgContent.GetInChildren<Image>()?.Sprite = word.image;
        contentText = currentBgContent.GetInChildren<Text>();
        contentText?.Value = word.text;
    }
}

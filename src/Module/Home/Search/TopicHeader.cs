namespace Pivran.Manager.Home.Search;

/// <summary>A topic's picture and name at the top of a screen. With neither, it is hidden.</summary>
public sealed class TopicHeader : Component
{
    [Scene] Image topicImage;
    [Scene] Text titleText;

    public void Show(string? title, Sprite? picture)
    {
        titleText.Value = title ?? "";
        topicImage.Sprite = picture;
        topicImage.Owner.SetActive(picture is not null);
        Owner.SetActive(picture is not null || !string.IsNullOrEmpty(title));
    }
}

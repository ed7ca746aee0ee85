using Pivran.Game.Helper;

namespace Pivran.Manager.Home.Search;

/// <summary>A topic among the search's suggestions: a balloon that wears its picture.</summary>
public sealed class RowCellViewTopic : RowCellView<Topic>
{
    [Scene] Text titleText;
    [Scene] Image thumbnailImage;
    [Scene] Image balloon;

    /// <summary>Neighbours take them in turn.</summary>
    [Scene] Sprite[] balloonLooks;

    [Scene] KeyFrameAnimator floating;

    Thumbnail Thumbnail => field ??= new(thumbnailImage, null, ImageHelper.ImageType.Category, "[RowCellViewTopic]");

    public override void SetData(Topic topic, IContentClickHandler? handler)
    {
        base.SetData(topic, handler);
        var place = Math.Max(Index, 0);
        balloon.Sprite = balloonLooks[place % balloonLooks.Length];
        floating.Phase = place % 3 / 3f;
        Thumbnail.Show(topic.IsPlaceholder ? null : topic.ThumbnailUrl);
    }

    protected override void UpdateUI(Topic topic)
    {
        titleText.Owner.SetActive(!topic.IsPlaceholder);
        titleText.Value = topic.Title;
        button.interactable = !topic.IsPlaceholder;
    }

    /// <summary>Hands the picture to the topic's screen, and only now, since a recycled tile gives it back.</summary>
    protected override void OnButtonClicked()
    {
        currentData?.ThumbnailTexture = Thumbnail.Texture;
        base.OnButtonClicked();
    }

    protected override void OnEnable() => Thumbnail.Retry();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Thumbnail.Dispose();
    }
}

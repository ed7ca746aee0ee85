using Pivran.Game.Helper;

namespace Pivran.Manager.Home.Search;

/// <summary>A topic among the search's suggestions: a balloon that wears its picture.</summary>
public sealed class RowCellViewTopic() : ThumbnailTile<Topic>(ImageHelper.ImageType.Category, "[RowCellViewTopic]")
{
    [Scene] Text titleText;
    [Scene] Image balloon;

    /// <summary>Neighbours take them in turn.</summary>
    [Scene] Sprite[] balloonLooks;

    [Scene] KeyFrameAnimator floating;

    protected override void UpdateUI(Topic topic)
    {
        var place = Math.Max(Index, 0);
        balloon.Sprite = balloonLooks[place % balloonLooks.Length];
        floating.Phase = place % 3 / 3f;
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
}

using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Search;

namespace Pivran.Manager.Home;

/// <summary>A topic's tile in the feeds of the homes.</summary>
public sealed class RowCellViewHomeTopic : RowCellView<Topic>
{
    const string ThumbnailFolder = "upload/cms_platform/thumb/game-category/";

    [Scene] Image thumbnailImage;
    [Scene] Text titleText;

    /// <summary>Takes the colours in turn, so that neighbours differ.</summary>
    [Scene] Image tinted;
    [Scene] Color[] colors;

    /// <summary>Neighbours are out of step.</summary>
    [Scene] KeyFrameAnimator floating;

    Thumbnail Thumbnail => field ??= new(thumbnailImage, null, ImageHelper.ImageType.Default, "[RowCellViewHomeTopic]");

    public override void SetData(Topic item, IContentClickHandler? handler)
    {
        base.SetData(item, handler);
        var hasPicture = item is { IsPlaceholder: false, ThumbnailUrl.Length: > 0 };
        Thumbnail.Show(hasPicture ? ServerSettings.CategoryThumbnailBaseUrl + ThumbnailFolder + item.ThumbnailUrl : null);
    }

    protected override void UpdateUI(Topic item)
    {
        var place = Math.Max(Index, 0);
        titleText.Value = item.Title;
        tinted.Color = colors[place % colors.Length];
        floating.Phase = place * 0.37f;
    }

    protected override void OnEnable() => Thumbnail.Retry();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Thumbnail.Dispose();
    }
}

using Pivran.Config;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Search;

namespace Pivran.Manager.Home;

/// <summary>A topic's tile in the feeds of the homes.</summary>
public sealed class RowCellViewHomeTopic() : ThumbnailTile<Topic>(ImageHelper.ImageType.Default, "[RowCellViewHomeTopic]")
{
    const string ThumbnailFolder = "upload/cms_platform/thumb/game-category/";

    [Scene] Text titleText;

    /// <summary>Takes the colours in turn, so that neighbours differ.</summary>
    [Scene] Image tinted;
    [Scene] Color[] colors;

    /// <summary>Neighbours are out of step.</summary>
    [Scene] KeyFrameAnimator floating;

    protected override void ShowPicture(Topic item)
    {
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
}

using Pivran.Game.Helper;

namespace Pivran.Manager.Home;

/// <summary>A tile that shows its item's picture.</summary>
/// <param name="logTag">Begins the log line about a picture that failed to load.</param>
public abstract class ThumbnailTile<T>(ImageHelper.ImageType imageType, string logTag) : RowCellView<T> where T : DataContentItem
{
    /// <summary>None where the picture lies on something that looks whole without it.</summary>
    [Scene] Sprite? placeholderThumbSprite;

    [Scene] protected Image thumbnailImage;

    protected Thumbnail Thumbnail => field ??= new(thumbnailImage, placeholderThumbSprite, imageType, logTag);

    public override void SetData(T item, IContentClickHandler? handler)
    {
        base.SetData(item, handler);
        ShowPicture(item);
    }

    /// <summary>As "02:05"; the minutes do not stop at 59.</summary>
    protected static string MinutesAndSeconds(int seconds) => $"{seconds / 60:D2}:{seconds % 60:D2}";

    protected virtual void ShowPicture(T item) => Thumbnail.Show(item.IsPlaceholder ? null : item.ThumbnailUrl);

    protected override void OnEnable() => Thumbnail.Retry();

    protected override void OnDestroy()
    {
        base.OnDestroy();
        Thumbnail.Dispose();
    }
}

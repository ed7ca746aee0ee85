using Pivran.Game.Helper;

namespace Pivran.Manager.Home;

/// <summary>The last tile of a long row: a few pictures of what else there is. A tap asks for the whole list.</summary>
public abstract class SeeMoreTile(ImageHelper.ImageType imageType) : ListCell
{
    TaggedLog log => field ??= new(Tag);

    [Scene] Button seeMoreButton;
    [Scene] Image[] thumbs;

    Thumbnail[] thumbnails = [];
    DataContentItem? data;
    IContentClickHandler? clickHandler;

    /// <summary>What the log says of a model without pictures.</summary>
    protected abstract string NothingToShow { get; }

    string Tag => $"[{GetType().Name}]";

    public void SetData(DataContentItem model, IContentClickHandler? handler)
    {
        data = model;
        clickHandler = handler;
        var pictured = PicturedBy(model);
        if (pictured.Count == 0)
            log.Error(NothingToShow);

        foreach (var (item, thumbnail, image) in pictured.Zip(thumbnails, thumbs))
        {
            thumbnail.Show(item.ThumbnailImage is null ? item.ThumbnailUrl : null);
            image.Sprite = item.ThumbnailImage ?? image.Sprite;
        }
    }

    protected abstract IReadOnlyList<DataContentItem> PicturedBy(DataContentItem model);

    protected override void OnWake()
    {
        thumbnails = [.. thumbs.Select(image => new Thumbnail(image, image.Sprite, imageType, Tag))];
        seeMoreButton.Clicked += OnSeeMoreButtonClicked;
    }

    protected override void OnEnable() => Array.ForEach(thumbnails, thumbnail => thumbnail.Retry());

    protected override void OnDestroy()
    {
        foreach (var thumbnail in thumbnails)
            thumbnail.Dispose();
    }

    void OnSeeMoreButtonClicked()
    {
        if (data is null)
            log.Error("Data is null");
        else
            clickHandler?.OnContentItemClicked(data);
    }
}

public sealed class RowCellViewSeeMore() : SeeMoreTile(ImageHelper.ImageType.Story)
{
    protected override string NothingToShow => "Stories to get thumbnails is null or empty";

    protected override IReadOnlyList<DataContentItem> PicturedBy(DataContentItem model) =>
        (model as SeeMoreModel)?.StoriesToGetThumbnails ?? [];
}

public sealed class RowCellViewVideoSeeMore() : SeeMoreTile(ImageHelper.ImageType.Video)
{
    protected override string NothingToShow => "Videos to get thumbnails is null or empty";

    protected override IReadOnlyList<DataContentItem> PicturedBy(DataContentItem model) =>
        (model as VideoSeeMoreModel)?.VideosToGetThumbnails ?? [];
}

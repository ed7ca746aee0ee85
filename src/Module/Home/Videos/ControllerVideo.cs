namespace Pivran.Manager.Home.Video;

public sealed class ControllerVideo : ContentGrid<DataVideo>
{
    public List<DataVideo> GetAllVideos() => Items;

    public List<DataVideo> RemoveVideosByIds(IEnumerable<string> ids) => RemoveItems(ids);

    public void RefreshVideos(Func<string, DataVideo?> lookup) => RefreshItems(lookup);
}

public sealed class CellViewVideo : CellView<DataVideo>;

public sealed class HeaderCellViewVideo : HeaderCellView<DataVideo>;

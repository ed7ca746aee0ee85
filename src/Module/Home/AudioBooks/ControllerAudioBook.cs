namespace Pivran.Manager.Home.AudioBook;

public sealed class ControllerAudioBook : ContentGrid<DataAudioBook>
{
    static readonly TaggedLog log = new("[AudioBook]");

    public List<DataAudioBook> GetAllAudioBooks() => Items;

    public List<DataAudioBook> RemoveAudioBooksByIds(IEnumerable<string> ids) => RemoveItems(ids);

    public void RefreshAudioBooks(Func<string, DataAudioBook?> lookup)
    {
        RefreshItems(lookup);
        log.Info("RefreshActiveCellViews completed");
    }
}

public sealed class CellViewAudioBook : CellView<DataAudioBook>;

public sealed class HeaderCellViewAudioBook : HeaderCellView<DataAudioBook>;

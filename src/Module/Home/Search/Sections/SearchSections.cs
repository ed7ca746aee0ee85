using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home.Search;

/// <summary>A row of the search whose tiles are all of one kind and one width.</summary>
public abstract class SearchSection<T>(string tileName, float tileWidth) : CellViewSection where T : DataContentItem
{
    public override float GetCellViewSize(RecycledList list, int index) => tileWidth;

    public override ListCell? GetCellView(RecycledList list, int index) =>
        ItemAt(index) is T item ? Tile(contentItemCellViewTemplate, item, $"{tileName} {index}") : null;

    protected override void OnStart() => seeAllButton?.Clicked += SeeAll;

    void SeeAll()
    {
        if (sectionData is not null)
            navigationHandler?.NavigateToContentList(sectionData.SeeAllRequest);
    }
}

public sealed class CellViewStorySection() : SearchSection<DataStory>("Story", 360);

public sealed class CellViewVideoSection() : SearchSection<DataVideo>("Video", 495);

public sealed class CellViewAudioBookSection() : SearchSection<DataAudioBook>("AudioBook", 372.81f);

public sealed class CellViewTopicSection() : SearchSection<Topic>("Topic", 356.28f);

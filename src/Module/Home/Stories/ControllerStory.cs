/*
 * Gives the story screen story-typed access to the list, removal and refresh of the generic grid.
 */
namespace Pivran.Manager.Home.Story;

public sealed class ControllerStory : ContentGrid<DataStory>
{
    public List<DataStory> GetAllStories() => Items;

    public List<DataStory> RemoveStoriesByIds(IEnumerable<string> ids) => RemoveItems(ids);

    public void RefreshStories(Func<string, DataStory?> lookup) => RefreshItems(lookup);
}

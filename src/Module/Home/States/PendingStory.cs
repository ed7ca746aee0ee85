using Pivran.Data;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

/// <summary>The story that a link has asked for. The story home opens it, in either layout.</summary>
static class PendingStory
{
    public static int? Id => DeepLinkStorage.StoryId ?? DeepLinkStorage.ShareStoryId;

    /// <summary>Forgets the link, since the story may lead straight back to the home. Null for an unknown story.</summary>
    /// <returns>The lists' own object of the story, so that they show what the child does with it.</returns>
    public static DataStory? Take(int id, StoryRepository stories)
    {
        DeepLinkStorage.StoryId = null;
        DeepLinkStorage.ShareStoryId = null;
        if (DataRepositoryHelper.Instance.GetStoryDetailById(id) is not { } row)
            return null;

        return stories.ProcessAndCacheItems([DataMappingHelper.MapStoryItemToDataStory(row)])[0];
    }
}

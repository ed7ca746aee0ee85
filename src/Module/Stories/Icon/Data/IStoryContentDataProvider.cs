using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public interface IStoryContentDataProvider : IPageProvider<StoryManifest, IconStoryPage>;

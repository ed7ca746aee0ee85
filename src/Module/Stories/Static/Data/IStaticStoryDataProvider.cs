/*
 * Binds the shared page provider to the manifest and page types of static stories.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public interface IStaticStoryDataProvider : IPageProvider<StaticStoryManifest, StaticStoryPage>;

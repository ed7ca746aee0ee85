using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

public sealed class MockStaticStoryContentDataProvider(MockStoryContentData? mockData)
    : MockPageProvider<StaticStoryManifest, StaticStoryPage>(mockData?.Pages), IStaticStoryDataProvider;

/// <summary>A static story that is made by hand, without a bundle.</summary>
public sealed class MockStoryContentData
{
    public string? StoryId;
    public List<StaticStoryPage> Pages = [];
}

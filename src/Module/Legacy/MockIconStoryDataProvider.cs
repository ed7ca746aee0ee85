using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.IconStory;

public sealed class MockIconStoryDataProvider(MockIconStoryData? mockData)
    : MockPageProvider<StoryManifest, IconStoryPage>(mockData?.Pages), IStoryContentDataProvider;

/// <summary>An icon story that is made by hand, without a bundle.</summary>
public sealed class MockIconStoryData
{
    public string? StoryId;
    public List<IconStoryPage> Pages = [];
}

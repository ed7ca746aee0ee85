using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

public sealed class MockAnimationStoryDataProvider(MockAnimationStoryData? mockData)
    : MockPageProvider<StoryManifest, AnimationStoryPage>(mockData?.Pages, "[MockAnimationData]"), IStoryContentDataProvider;

/// <summary>A frame-animated story that is made by hand, without a bundle.</summary>
public sealed class MockAnimationStoryData
{
    public string? StoryId;
    public List<AnimationStoryPage> Pages = [];
}

using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationStory;

public sealed class AnimationStoryAssembler(IStoryContentDataProvider provider, int totalPageCount, IBookModeController mode)
    : AnimatedPageAssembler<AnimationStoryPage, AnimationView>(new StoryContentManager(provider, totalPageCount, CacheWindowSize),
        mode, (provider as BundleBasedAnimationStoryDataProvider)?.GetBundlePath(), "[ANIMATION_ASSEMBLER]")
{
    protected override string ViewName => $"a {nameof(AnimationPageView)}";
}

public sealed class StoryContentManager(IStoryContentDataProvider dataProvider, int storyTotalPageCount, int cacheWindowSize)
    : AnimatedPageCache<StoryManifest, AnimationStoryPageMetadata, AnimationStoryPage>(
        dataProvider, storyTotalPageCount, cacheWindowSize, "[ANIMATION_CONTENT_MANAGER]");

/*
 * Fits the shared page assembler and page cache to skeletal stories by naming their types, view
 * and log tags, with the assembler making its own cache over the provider it is given.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AnimationSpineStory;

public sealed class AnimationSpineStoryAssembler(
    IAnimationSpineStoryContentDataProvider provider, int totalPageCount, IBookModeController mode)
    : AnimatedPageAssembler<AnimationSpineStoryPage, SpineAnimationView>(
        new AnimationSpineStoryContentManager(provider, totalPageCount, CacheWindowSize), mode,
        (provider as BundleBasedAnimationSpineStoryDataProvider)?.GetBundlePath(), "[ANIMATION_SPINE_ASSEMBLER]")
{
    /// <summary>
    /// Taken from the class, so renaming the view class changes this string too.
    /// </summary>
    protected override string ViewName => nameof(AnimationSpinePageView);
}

public sealed class AnimationSpineStoryContentManager(
    IAnimationSpineStoryContentDataProvider dataProvider, int storyTotalPageCount, int cacheWindowSize)
    : AnimatedPageCache<AnimationSpineStoryManifest, AnimationSpineStoryPageMetadata, AnimationSpineStoryPage>(
        dataProvider, storyTotalPageCount, cacheWindowSize, "[ANIMATION_SPINE_CONTENT_MANAGER]");

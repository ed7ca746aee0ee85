using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.VideoStory;

public sealed class VideoStoryAssembler(IVideoStoryContentDataProvider contentProvider, VideoStoryBookController bookController)
    : IStoryAssembler
{
    public async Task LoadAndBindPageContent(SceneObject? pageShell, int pageIndex)
    {
        if (await contentProvider.LoadPageAsync(pageIndex) is { } page)
            pageShell.OrNull()?.Require<VideoPageView>().Initialize(page, bookController);
    }

    /// <summary>A page that was left must not show the frames of the next one.</summary>
    public void CleanupPageContent(SceneObject? pageShell) => pageShell.OrNull()?.Get<VideoPageView>()?.ShowStaticPreview();

    /// <summary>There is no cache to move: the provider keeps every page.</summary>
    public void UpdateCacheWindow(int currentPageIndex) { }
}

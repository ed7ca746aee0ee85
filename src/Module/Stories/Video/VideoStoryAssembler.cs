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

    /// <summary>The page that was left shows the video again, until it is covered as a neighbour of the new one.</summary>
    public void CleanupPageContent(SceneObject? pageShell) => pageShell.OrNull()?.Get<VideoPageView>()?.HideStaticPreview();

    /// <summary>There is no cache to move: the provider keeps every page.</summary>
    public void UpdateCacheWindow(int currentPageIndex) { }
}

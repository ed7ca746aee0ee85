using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.AIStory;

/// <summary>Lays a view from the pool into a shell, and gives it its page and its activity.</summary>
public sealed class AIStoryAssembler(ActivityPoolManager activityPoolManager, AIStoryBookController bookController)
    : IStoryAssembler
{
    public async Task LoadAndBindPageContent(SceneObject? pageShell, int pageIndex)
    {
        var content = bookController.ContentManager;
        if (pageShell is null || pageIndex < 0 || pageIndex >= content.TotalPageCount) return;
        if (bookController.GetPage(pageIndex) is not null) return;

        var data = await content.GetPageAsync(pageIndex);
        if (pageShell.IsMissing()) return;
        CleanupPageContent(pageShell);
        var page = data is null ? null : activityPoolManager.Get(ViewTypeOf(data));
        bookController.MarkTorn(pageShell, isTorn: page is null);
        if (page is null) return;

        page.Owner.SetParent(pageShell, keepWorldPlacement: false);
        page.Owner.Stretch();
        page.BookIndex = pageIndex;
        page.Initialize(data!, bookController);
        if (data!.HasOverlay) (page as StoryPage)?.AttachOverlayForActivityType(data.PageType);
        page.OnActivityComplete += bookController.ReadingModeController.HandleActivityComplete;
        bookController.ActiveContentMap[pageShell] = page;
    }

    public void CleanupPageContent(SceneObject? pageShell)
    {
        if (pageShell is null || !bookController.ActiveContentMap.Remove(pageShell, out var page)) return;
        page.OnActivityComplete -= bookController.ReadingModeController.HandleActivityComplete;
        activityPoolManager.Release(page);
    }

    public void UpdateCacheWindow(int currentPageIndex)
    {
        DebugPivran.Log(() => $"<color=yellow>[Cache] Updating cache window for page {currentPageIndex}.</color>");
        bookController.ContentManager.UpdateCacheWindow(currentPageIndex);
    }

    /// <summary>An activity lies over its story page. Without one, as in mock content, it is a page of its own.</summary>
    static AIPageType ViewTypeOf(AIStoryPageData data) =>
        data is { StoryContent: null, IsActivityPlayable: true } ? data.PageType : AIPageType.Story;
}

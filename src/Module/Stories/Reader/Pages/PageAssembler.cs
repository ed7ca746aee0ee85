namespace Pivran.Manager.Story.Shared;

/// <summary>An assembler that has to be initialised before the book loads its story.</summary>
public interface IPageAssembler : IStoryAssembler
{
    bool IsInitialized { get; }

    Task InitializeAsync();
}

/// <summary>Binds the pages of a cache to the page views on the shells of a picture book.</summary>
public abstract class PageAssembler<TPage>(PageCache<TPage> contentManager, IBookModeController bookModeController)
    : IPageAssembler where TPage : class
{
    /// <summary>Two pages on each side of the open one: a page for each of the book's five shells.</summary>
    protected const int CacheWindowSize = 2;

    readonly Dictionary<SceneObject, int> wantedPages = [];

    public bool IsInitialized => contentManager.IsMetadataLoaded;

    /// <summary>The view's name in the log text about a shell without one.</summary>
    protected virtual string ViewName => "a PageView";

    public async Task InitializeAsync()
    {
        if (IsInitialized) return;
        await contentManager.InitializeAsync();
        LogInitialization();
    }

    /// <summary>A page that cannot be loaded is shown as torn, never as the page that the shell held before.</summary>
    public async Task LoadAndBindPageContent(SceneObject? pageShell, int pageIndex)
    {
        if (pageShell.IsMissing()) return;
        if (pageShell.Get<IPageView<TPage>>() is not { } view)
        {
            Log.Error($"Page shell for page {pageIndex} does not have {ViewName} component.");
            return;
        }

        wantedPages[pageShell] = pageIndex;
        try
        {
            Show(await contentManager.GetPageAsync(pageIndex));
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
            Show(null);
        }

        void Show(TPage? page)
        {
            if (pageShell.IsMissing() || wantedPages[pageShell] != pageIndex) return;
            Prepare(view);
            view.Initialize(page, bookModeController);
            pageShell.GetInParents<PictureBookController>()?.MarkTorn(pageShell, isTorn: page is null);
        }
    }

    public virtual void CleanupPageContent(SceneObject? pageShell) => pageShell.OrNull()?.Get<IPageView>()?.Cleanup();

    public void UpdateCacheWindow(int currentPageIndex) => contentManager.UpdateCacheWindow(currentPageIndex);

    /// <summary>Just before a view gets a page.</summary>
    protected virtual void Prepare(IPageView<TPage> view) { }

    /// <summary>Tells the log whether <see cref="IsInitialized"/> came true.</summary>
    protected abstract void LogInitialization();
}

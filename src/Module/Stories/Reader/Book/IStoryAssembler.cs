namespace Pivran.Manager.Story.Shared;

/// <summary>Puts a story's pages into the book's recycled shells.</summary>
public interface IStoryAssembler
{
    Task LoadAndBindPageContent(SceneObject? pageShell, int pageIndex);

    /// <summary>Stops what a shell does: its narration, its hints.</summary>
    void CleanupPageContent(SceneObject? pageShell);

    /// <summary>Tells which page is open, so that its neighbours can be loaded and far pages dropped.</summary>
    void UpdateCacheWindow(int currentPageIndex);
}

namespace Pivran.Manager.Story.Shared;

/// <summary>Delivers a story page by page. What cannot be loaded is logged and comes as none.</summary>
public interface IPageProvider<TManifest, TPage> where TManifest : StoryManifest where TPage : StoryPage
{
    /// <summary>Comes before any page.</summary>
    Task<TManifest?> LoadManifestAsync();

    /// <param name="pageIndex">Counted from 0.</param>
    Task<TPage?> LoadPageAsync(int pageIndex);
}

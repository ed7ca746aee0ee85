/*
 * Answers manifest and page requests from a list in memory, waiting briefly before each successful
 * answer so that callers go through a real asynchronous path. A null list gives a null manifest
 * and null pages.
 */
namespace Pivran.Manager.Story.Shared;

/// <summary>Serves ready-made pages, a little late like real ones. Their own indexes count from 0.</summary>
public abstract class MockPageProvider<TManifest, TPage>(List<TPage>? pages, string tag = "[MockData]")
    : IPageProvider<TManifest, TPage>
    where TManifest : StoryManifest, new() where TPage : StoryPage
{
    const int ManifestDelay = 20, PageDelay = 50;

    readonly TaggedLog log = new(tag);

    public async Task<TManifest?> LoadManifestAsync()
    {
        if (pages is null) return null;
        await Wait.Milliseconds(ManifestDelay);
        return new TManifest { TotalPageCount = pages.Count, PageAssetNames = pages.ConvertAll(page => $"{page.PageIndex}") };
    }

    /// <summary>
    /// The range check uses the list's length, but the page is then found by its own PageIndex, so
    /// list order does not matter.
    /// </summary>
    public async Task<TPage?> LoadPageAsync(int pageIndex)
    {
        if (pages is null || pageIndex < 0 || pageIndex >= pages.Count)
        {
            log.Error($"Page index {pageIndex} is out of bounds.");
            return null;
        }

        await Wait.Milliseconds(PageDelay);
        Log.Info($"<color=cyan>{tag} Loading page {pageIndex}...</color>");
        return pages.Find(page => page.PageIndex == pageIndex);
    }
}

namespace Pivran.Manager.Story.AIStory;

/// <summary>Delivers an AI story page by page. What cannot be loaded is logged, and comes as 0 or none.</summary>
public interface IAIStoryContentDataProvider
{
    Task<int> GetTotalPageCountAsync();

    /// <param name="pageIndex">The page's place in the book, counted from 0.</param>
    Task<AIStoryPageData?> LoadPageAsync(int pageIndex);
}

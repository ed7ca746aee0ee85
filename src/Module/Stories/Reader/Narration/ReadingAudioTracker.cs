using Pivran.Config;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

/// <summary>Which text blocks the child heard to their end, and how many pages in a row were turned unheard.</summary>
public sealed class ReadingAudioTracker
{
    const int SkipsAllowed = 2;

    static readonly TaggedLog log = new("[ReadingAudioTracker]");

    readonly Dictionary<int, HashSet<int>> pageBlockCompletion = [];
    readonly Dictionary<int, int> pageTotalBlocks = [];
    int consecutiveSkipCount;
    bool hasShownSkipWarning;
    int totalPages;

    public DataStory? CurrentStory { get; private set; }

    /// <summary>A part of a whole in percent, halves rounded to even; 0 of nothing.</summary>
    public static int Percentage(int part, int whole) => whole < 1 ? 0 : (int)MathF.Round((float)part / whole * 100);

    public void Initialize(DataStory story, int totalPages)
    {
        Forget();
        CurrentStory = story;
        this.totalPages = totalPages;
        hasShownSkipWarning = false;
    }

    /// <summary>What was heard of the page before is kept.</summary>
    public void RegisterPageBlocks(int pageIndex, int totalBlocks)
    {
        if (HeardOn(pageIndex) is null) return;
        pageTotalBlocks[pageIndex] = Math.Max(0, totalBlocks);
        log.Info($"Registered page {pageIndex} total blocks: {totalBlocks}");
    }

    public void MarkBlockAudioComplete(int pageIndex, int blockIndex)
    {
        if (HeardOn(pageIndex) is not { } heard) return;
        if (pageTotalBlocks.TryGetValue(pageIndex, out var blocks) && (blockIndex < 0 || blockIndex >= blocks))
        {
            log.Warning($"Invalid block index: {blockIndex} for page {pageIndex}");
            return;
        }

        heard.Add(blockIndex);
        log.Info($"Page {pageIndex}, block {blockIndex} marked complete");
    }

    public bool IsPageAudioComplete(int pageIndex) =>
        pageTotalBlocks.TryGetValue(pageIndex, out var blocks) && pageBlockCompletion[pageIndex].Count >= blocks;

    public void OnPageFlipped(int fromPage, bool wasAudioComplete)
    {
        if (IsPageAudioComplete(fromPage))
        {
            consecutiveSkipCount = 0;
            log.Info($"Flipped from page {fromPage} (already complete), reset skip count");
        }
        else if (wasAudioComplete)
        {
            consecutiveSkipCount = 0;
        }
        else
        {
            consecutiveSkipCount++;
            log.Info($"Page {fromPage} skipped, consecutive skip count: {consecutiveSkipCount}");
        }
    }

    public bool ShouldShowSkipWarning()
    {
        var isDue = consecutiveSkipCount > SkipsAllowed && !hasShownSkipWarning;
        log.Info($"ShouldShowSkipWarning: {isDue} "
            + $"(skipCount: {consecutiveSkipCount}, hasShown: {hasShownSkipWarning})");
        return isDue;
    }

    public void OnPopupShown()
    {
        hasShownSkipWarning = true;
        log.Info("Popup shown, hasShownSkipWarning set to true");
    }

    public int GetAudioCompletionPercentage(int totalPages) =>
        Percentage(Enumerable.Range(0, Math.Max(0, totalPages)).Count(IsPageAudioComplete), totalPages);

    public bool HasReachedCompletionThreshold(int totalPages) =>
        GetAudioCompletionPercentage(totalPages) >= StoryConfig.CompleteStoryPercentageThreshold;

    /// <summary>For reading again. The skip warning stays spent, and pages count again once they are registered anew.</summary>
    public void Reset()
    {
        Forget();
        log.Info("Reset called");
    }

    void Forget()
    {
        pageBlockCompletion.Clear();
        pageTotalBlocks.Clear();
        consecutiveSkipCount = 0;
    }

    /// <summary>None, with a warning, for a page that the story does not have.</summary>
    HashSet<int>? HeardOn(int pageIndex)
    {
        if (pageIndex < 0 || pageIndex >= totalPages)
        {
            log.Warning($"Invalid page index: {pageIndex}");
            return null;
        }

        pageBlockCompletion.TryAdd(pageIndex, []);
        return pageBlockCompletion[pageIndex];
    }
}

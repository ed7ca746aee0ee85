using Pivran.Course;

namespace Pivran.Manager.Story.Shared;

/// <summary>What the child has read aloud in one visit, and how much there was to read.</summary>
public sealed class SpeakingRecords
{
    readonly Dictionary<int, List<TextBlockRecord?>> sessionRecords = [];
    readonly HashSet<int> countedPageIndices = [];

    /// <summary>Those of the opened pages that the child can be asked to say.</summary>
    int totalTextBlocksInStory;

    /// <summary>By page and then by text block. An unrecorded block is null, or lies beyond the list's end.</summary>
    public Dictionary<int, List<TextBlockRecord?>> ByPage => sessionRecords;

    /// <summary>From 0 to 1.</summary>
    public float RecordedShare => totalTextBlocksInStory == 0
        ? 0
        : (float)sessionRecords.Values.Sum(page => page.Count(record => record is not null)) / totalTextBlocksInStory;

    public void Clear()
    {
        totalTextBlocksInStory = 0;
        countedPageIndices.Clear();
        sessionRecords.Clear();
    }

    /// <summary>A page counts once, however often it is opened.</summary>
    public void CountPage(int pageIndex, int textBlocks)
    {
        if (countedPageIndices.Add(pageIndex)) totalTextBlocksInStory += textBlocks;
    }

    public TextBlockRecord? Find(int pageIndex, int block) =>
        sessionRecords.GetValueOrDefault(pageIndex)?.ElementAtOrDefault(block);

    /// <summary>Takes the place of an earlier record of that block.</summary>
    public void Store(int pageIndex, int block, TextBlockRecord record)
    {
        if (!sessionRecords.TryGetValue(pageIndex, out var page)) sessionRecords[pageIndex] = page = [];
        while (page.Count <= block) page.Add(null);
        page[block] = record;
    }
}

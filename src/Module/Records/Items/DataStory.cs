namespace Pivran.Manager.Home.Story;

[Scene]
public sealed class DataStory : DataContentItem
{
    /// <summary>The story's second number, which analytics report. Progress and downloads go by the item's id.</summary>
    public string StoryId { get; set; } = "";
    public StoryLevel Level { get; set; }
    public string WrittenBy { get; set; } = "";
    public string IllustratedBy { get; set; } = "";
    public int? TotalPageCount { get; set; }
    public StoryType StoryType { get; set; }
    public bool IsDownloaded { get; set; }
    public bool IsFavourite { get; set; }
    public string BundleFileName { get; set; } = "";
    public string TitleAudioPath { get; set; } = "";
    public List<WordSyncData> TitleSyncData { get; set; } = [];

    public bool HasTitleSyncData => TitleSyncData.Count > 0;

    /// <summary>The title whose character positions match the narration's timings, where there are any.</summary>
    public string GetDisplayTitle() => GetGeneratedTitle() is { Length: > 0 } title ? title : Title;

    /// <summary>Spells the title by putting each narrated word at its positions.</summary>
    public string GetGeneratedTitle()
    {
        var words = TitleSyncData.Where(word => word.IndexStart >= 0 && word.IndexEnd >= word.IndexStart);
        var title = new System.Text.StringBuilder();
        foreach (var word in words.OrderBy(word => word.IndexStart))
        {
            var letters = word.Word ?? "";
            for (var i = 0; i < letters.Length && word.IndexStart + i <= word.IndexEnd; i++)
            {
                var position = word.IndexStart + i;
                title.Append(' ', Math.Max(0, position + 1 - title.Length));
                title[position] = letters[i];
            }
        }

        return title.ToString().TrimEnd();
    }
}

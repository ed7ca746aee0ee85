namespace Pivran.Manager.Home.AudioBook;

public sealed class DataAudioBook : DataContentItem
{
    /// <summary>In milliseconds.</summary>
    public int TotalDuration { get; set; }
    public AudioBookLevel Level { get; set; }
    public bool IsDownloaded { get; set; }
    public string AudioPath { get; set; } = "";
    public string Content { get; set; } = "";

    /// <summary>The key of the child's progress and favourite. Downloads go by the item's id.</summary>
    public int AudioBookId { get; set; }
    public int CategoryId { get; set; }
    public bool IsFavorite { get; set; }
}

namespace Pivran.Manager.Home.Search;

/// <summary>One horizontal row of tiles in a feed.</summary>
public sealed class DataFeedSection
{
    /// <summary>A localization key; the rows of the home feeds have none.</summary>
    public string? Title { get; set; }

    /// <summary>Picks the row's template.</summary>
    public string SectionTypeIdentifier { get; set; } = "";
    public List<DataContentItem> Items { get; set; } = [];
    public ContentListRequest SeeAllRequest { get; set; }
}

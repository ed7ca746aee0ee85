namespace Pivran.Course;

public enum CurrentScreen { SearchScreen, SearchResultByTopicScreen, ContentListScreen }

/// <summary>Where the child stood in the search when a story, a video or an audio book was opened.</summary>
public sealed record SearchScreenContext(
    CurrentScreen ActiveScreen, CurrentScreen PreviousScreen, string? SearchQuery, object? AdditionalData = null)
{
    public string SearchQuery { get; } = SearchQuery ?? "";
}

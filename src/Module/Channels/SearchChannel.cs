namespace Pivran.Course;

/// <summary>An action on the search screens.</summary>
public readonly record struct SearchChannel(TypeActionInSearch TypeActionInSearch, object? Data = null);

public enum TypeActionInSearch
{
    None,
    SearchQuery,
    ExitSearch,
    Suggestion,
    SearchByTopic,
    ExitSearchByTopic,
    ViewFullList,
    ExitContentList,
}

namespace Pivran.Data;

/// <summary>One page of a list that is read page by page.</summary>
public sealed record ContentPage<T>(List<T> Items, bool HasMore);

public static class ContentPage
{
    /// <summary>A page of a list that does not tell its length: a short one is the last.</summary>
    public static ContentPage<T> Of<T>(List<T> items, int size) => new(items, HasMore: items.Count >= size);
}

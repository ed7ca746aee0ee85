namespace Pivran.Manager.Home;

static class ItemLookup
{
    /// <summary>
    /// The object that stands for the item by now, if that is another one. Plain and interactive videos count their ids
    /// separately, so an object of another kind is a different item.
    /// </summary>
    public static T? NewerObject<T>(this T item, Func<string, T?> lookup) where T : DataContentItem =>
        item.Id is { Length: > 0 } && lookup(item.Id) is { } fresh && fresh != item && fresh.GetType() == item.GetType()
            ? fresh
            : null;

    /// <summary>The ids that are numbers, as the database knows them.</summary>
    public static List<int> NumericIds(this IEnumerable<DataContentItem> items) =>
        [.. items.Select(item => int.TryParse(item.Id, out var id) ? id : (int?)null).OfType<int>()];
}

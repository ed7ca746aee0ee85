namespace Pivran.Manager.Home;

/// <summary>One entry of a grid's data list.</summary>
public abstract record DataGridCell<T>;

/// <summary>A list has at most one, as its first entry. The title is a key of the string table.</summary>
public record DataContentHeader<T>(string Title = "") : DataGridCell<T>;

public sealed record DataContentItemWrapper<T>(T Item) : DataGridCell<T>;

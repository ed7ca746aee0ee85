using System.Globalization;

namespace Pivran.Data;

/// <summary>One row of a query, read by column name. A column that the row lacks reads like NULL.</summary>
public readonly struct SqlRow(IReadOnlyDictionary<string, int> columns, object?[] values)
{
    /// <summary>A long, a double, a string or null.</summary>
    public object? this[string column] => columns.TryGetValue(column, out var index) ? values[index] : null;

    public string? Text(string column) =>
        this[column] is { } value ? Convert.ToString(value, CultureInfo.InvariantCulture) : null;

    public bool Flag(string column) => this[column] is 1L or "1";

    public bool SafeBool(string column) => Flag(column) || "true".Equals(Text(column), StringComparison.OrdinalIgnoreCase);

    public int SafeInt(string column) => SafeLong(column) is >= int.MinValue and <= int.MaxValue and var number ? (int)number : 0;

    public long SafeLong(string column) => this[column] is long number || long.TryParse(Text(column), out number) ? number : 0;

    /// <summary>The text, or null when it is empty.</summary>
    public string? SafeString(string column) => Text(column) is { Length: > 0 } text ? text : null;
}

using System.Runtime.CompilerServices;
using System.Text;

namespace Pivran.Data;

/// <summary>
/// A statement, or a piece of one, written as an interpolated string. A hole that holds another piece is spliced in;
/// any other value becomes a "?" parameter. So no outside text can change a statement, and parameters are always in order.
/// </summary>
[InterpolatedStringHandler]
public sealed class Sql(int literalLength, int formattedCount)
{
    readonly StringBuilder text = new(literalLength);
    readonly List<object?> values = new(formattedCount);

    public string Text => text.ToString();
    public object?[] Values => [.. values];

    /// <summary>Lets the compiler see an interpolated string as SQL where it cannot tell.</summary>
    public static Sql Of(Sql piece) => piece;

    /// <summary>The condition, or nothing where it does not apply; for <see cref="All"/>.</summary>
    public static Sql? When(bool applies, Sql condition) => applies ? condition : null;

    /// <summary>Holds where every given condition holds.</summary>
    public static Sql All(params IEnumerable<Sql?> conditions) =>
        conditions.OfType<Sql>().Aggregate(Of($"TRUE"), (all, next) => Of($"{all} AND ({next})"));

    /// <summary>A table of numbers ("value") and their places ("key"). It is one parameter, however long the list.</summary>
    public static Sql List(IEnumerable<int> numbers) => $"json_each({"[" + string.Join(',', numbers) + "]"})";

    public void AppendLiteral(string literal) => text.Append(literal);

    public void AppendFormatted(Sql piece)
    {
        text.Append(piece.text);
        values.AddRange(piece.values);
    }

    public void AppendFormatted<T>(T value)
    {
        text.Append('?');
        values.Add(value);
    }
}

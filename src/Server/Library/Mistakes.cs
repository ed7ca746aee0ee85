using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Collects the mistakes in many sources, so that one build names them all.</summary>
sealed class Mistakes
{
    readonly ConcurrentQueue<SourceException> found = [];

    /// <summary>Goes on after a mistake, and gives the default in its place. <see cref="Throw"/> must follow.</summary>
    public TResult[] InAll<T, TResult>(IEnumerable<T> items, Func<T, TResult> read) => items.InParallel(item =>
    {
        try
        {
            return read(item);
        }
        catch (SourceException mistake)
        {
            found.Enqueue(mistake);
            return default!;
        }
    });

    public void Throw()
    {
        var all = found.SelectMany(mistake => mistake.Others.Prepend(mistake))
            .DistinctBy(mistake => mistake.Message).OrderBy(mistake => mistake.Place, StringComparer.Ordinal);
        if (all.ToList() is [var first, .. var others])
            throw new SourceException(first.Place, first.Problem) { Others = others };
    }
}

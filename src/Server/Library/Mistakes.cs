using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Collects mistakes while work goes on, so that one build names them all. <see cref="Throw"/> must follow.</summary>
sealed class Mistakes(params IEnumerable<SourceException> known)
{
    readonly ConcurrentQueue<SourceException> found = new(known);

    public void Add(SourceException mistake) => found.Enqueue(mistake);

    /// <summary>Gives the default after a mistake.</summary>
    public T? Try<T>(Func<T> work)
    {
        try
        {
            return work();
        }
        catch (SourceException mistake)
        {
            Add(mistake);
            return default;
        }
    }

    public void Try(Action work) => Try<object?>(() =>
    {
        work();
        return null;
    });

    /// <summary>Works on all items in parallel, and throws only after the last.</summary>
    public static TResult[] InAll<T, TResult>(IEnumerable<T> items, Func<T, TResult> work)
    {
        var mistakes = new Mistakes();
        var results = items.InParallel(item => mistakes.Try(() => work(item)));
        mistakes.Throw();
        return results!;
    }

    /// <summary>What could not go on for an earlier mistake has thrown that one again. It is told once.</summary>
    public void Throw(params IReadOnlyList<SourceException> warnings)
    {
        var all = found.SelectMany(mistake => mistake.Others.Prepend(mistake)).DistinctBy(mistake => mistake.Message)
            .OrderBy(mistake => mistake.Place.Split('(')[0], StringComparer.Ordinal)
            .ThenBy(mistake => mistake.Place.Length).ThenBy(mistake => mistake.Place, StringComparer.Ordinal);
        if (all.ToList() is [var first, .. var others])
            throw new SourceException(first.Place, first.Problem) { Others = others, Warnings = warnings };
    }
}

using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>
/// Leaves out what lacks a voice, so that one unfinished story does not hold up the build. It is read to its end all the same:
/// a mistake in it is told at once.
/// </summary>
sealed class Unspoken
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<Gap>> gaps = [];
    readonly ConcurrentQueue<object> leftOut = [];

    /// <summary>What the sources wait for. Texts of a source that lack the same thing are told together.</summary>
    public IReadOnlyList<SourceException> Gaps =>
    [
        .. from source in gaps.OrderBy(source => source.Key, StringComparer.Ordinal)
           from alike in source.Value.GroupBy(gap => gap.Problem)
           select new SourceException(
               alike.First().Place, $"{string.Join(", ", alike.Select(gap => gap.Name).Distinct())}: {alike.Key}"),
    ];

    public IEnumerable<StoryEntry> Stories => leftOut.OfType<StoryEntry>();

    public void Add(Outline line, string problem, string name) =>
        gaps.GetOrAdd(line.FilePath, _ => []).Enqueue(new(line.Place, problem, name));

    /// <summary>Null for a source that lacks a voice.</summary>
    public T? Read<T>(string file, Func<Outline, T> reader) where T : class
    {
        var entry = Outline.Read(file, reader);
        if (!gaps.ContainsKey(file))
            return entry;

        leftOut.Enqueue(entry);
        return null;
    }

    sealed record Gap(string Place, string Problem, string Name);
}

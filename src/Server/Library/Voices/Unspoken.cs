using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>
/// Leaves out what lacks a voice, so that one unfinished story does not hold up the build. It is read to its end all the same:
/// a mistake in it is told at once.
/// </summary>
sealed class Unspoken
{
    readonly ConcurrentDictionary<string, ConcurrentQueue<Note>> notes = [];
    readonly ConcurrentDictionary<string, bool> waiting = [];
    readonly ConcurrentQueue<object> leftOut = [];

    /// <summary>What the sources wait for, and what is doubtful. Texts of a source with the same problem are told together.</summary>
    public IReadOnlyList<SourceException> Warnings =>
    [
        .. from source in notes.OrderBy(source => source.Key, StringComparer.Ordinal)
           from alike in source.Value.GroupBy(note => note.Problem)
           select new SourceException(
               alike.First().Place, $"{string.Join(", ", alike.Select(note => note.Name).Distinct())}: {alike.Key}"),
    ];

    public IEnumerable<StoryEntry> Stories => leftOut.OfType<StoryEntry>();

    public void Add(Outline line, string problem, string name)
    {
        waiting[line.FilePath] = true;
        Doubt(line, $"{problem} This source is left out until then.", name);
    }

    /// <summary>Tells of a voice that is used all the same.</summary>
    public void Doubt(Outline line, string problem, string name) =>
        notes.GetOrAdd(line.FilePath, _ => []).Enqueue(new(line.Place, problem, name));

    /// <summary>Null for a source that lacks a voice.</summary>
    public T? Read<T>(string file, Func<Outline, T> reader) where T : class
    {
        var entry = Outline.Read(file, reader);
        if (!waiting.ContainsKey(file))
            return entry;

        leftOut.Enqueue(entry);
        return null;
    }

    sealed record Note(string Place, string Problem, string Name);
}

using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Leaves out what has not been spoken yet, so that one unfinished story does not hold up the build.</summary>
sealed class Unspoken
{
    readonly ConcurrentDictionary<string, SourceException> gaps = [];

    /// <summary>The first gap of each source that was left out.</summary>
    public IReadOnlyList<SourceException> Gaps => [.. gaps.OrderBy(gap => gap.Key, StringComparer.Ordinal).Select(gap => gap.Value)];

    /// <summary>Null for a source that lacks a voice.</summary>
    public T? Read<T>(string file, Func<Outline, T> reader) where T : class
    {
        try
        {
            return Outline.Read(file, reader);
        }
        catch (UnspokenException gap)
        {
            gaps[file] = gap;
            return null;
        }
    }

    /// <summary>What names a story that was left out has to wait for its voices too.</summary>
    public void EnsureSpoken(Outline title)
    {
        if (gaps.Keys.Any(file => Outline.Parse(file).Optional("title")?.Value == title.Value))
            throw new UnspokenException(title.Place, $"The story \"{title.Value}\" has not been spoken yet.");
    }
}

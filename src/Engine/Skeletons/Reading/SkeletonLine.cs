using System.Globalization;
using System.Text.RegularExpressions;

namespace Pivran.Engine;

/// <summary>One line of a skeleton file, read word by word. Its errors name the line.</summary>
sealed class SkeletonLine(string place, string[] words)
{
    static readonly Regex Words = new("""(?:"[^"]*"|\S)+""");

    int next;

    /// <summary>The indented lines that follow this one.</summary>
    public List<SkeletonLine> Details { get; } = [];

    public bool HasMore => next < words.Length;

    public string Keyword => words[0];

    public static List<SkeletonLine> Split(string file, string text)
    {
        var lines = new List<SkeletonLine>();
        foreach (var (index, row) in text.Split('\n').Index())
        {
            var line = Of($"{file}:{index + 1}", row);
            if (line.HasMore)
                (char.IsWhiteSpace(row[0]) && lines.Count > 0 ? lines[^1].Details : lines).Add(line);
        }
        return lines;
    }

    public static SkeletonLine Of(string place, string row) => new(place,
        [.. Words.Matches(row).Select(word => word.Value).TakeWhile(word => word != "#").Select(word => word.Replace("\"", ""))]);

    /// <summary>The same line, to be read from its start by someone else.</summary>
    public SkeletonLine Again() => new(place, words);

    public string Word(string what) => HasMore ? words[next++] : throw Error($"The line ends where {what} should follow.");

    /// <summary>Steps over the next word if it is this one.</summary>
    public bool Takes(string word)
    {
        var found = HasMore && words[next] == word;
        next += found ? 1 : 0;
        return found;
    }

    public float Number() => Number(Word("a number"));

    /// <summary>A number, or with a percent sign a share of <paramref name="whole"/>.</summary>
    public float Number(string word, float whole = 1) =>
        float.TryParse(word.TrimEnd('%'), CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)
            ? word.EndsWith('%') ? number / 100 * whole : number
            : throw Error($"'{word}' is not a number.");

    public float Seconds() => Number() is var seconds and >= 0 ? seconds : throw Error("A time cannot be negative.");

    public Vector2 Point() => new(Number(), Number());

    public T OneOf<T>(string word, string what) where T : struct, Enum =>
        word.All(char.IsLetter) && Enum.TryParse<T>(word, ignoreCase: true, out var value)
            ? value
            : throw Unknown(what, word, Enum.GetNames<T>().Select(name => name.ToLowerInvariant()));

    public void End()
    {
        if (HasMore)
            throw Error($"'{words[next]}' does not belong here.");
    }

    public AssetException Error(string problem) => new(place, problem);

    public AssetException Unknown(string what, string name, IEnumerable<string> known) =>
        Error($"There is no {what} '{name}'.{Spelling.Suggest(name, known)}");
}

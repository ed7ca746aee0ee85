using System.Text.RegularExpressions;

namespace Pivran.Narrator;

/// <summary>Finds the lines to speak in voices.txt, story.txt and quiz.txt files.</summary>
/// <param name="narrator">The voice of all lines that name no other.</param>
sealed partial class LineReader(string narrator)
{
    static readonly string[] Names = ["voices.txt", "story.txt", "quiz.txt"];

    /// <summary>"#from tune.score(12)" before a row: a script has copied it from there, where its author mends it.</summary>
    const string Origin = "#from ";

    readonly List<string> mistakes = [];

    /// <summary>The rows that could not be read, each with its place.</summary>
    public IReadOnlyList<string> Mistakes => mistakes;

    /// <summary>The lines of a file, or of all files below a folder. Where two make the same file, the later one does.</summary>
    public IReadOnlyCollection<Line> Read(IEnumerable<string> paths)
    {
        Dictionary<string, Line> lines = [];
        foreach (var line in paths.SelectMany(FilesIn).SelectMany(ReadFile))
        {
            // "Cat" and "cat!" of a story may share a file, since they sound alike.
            if (lines.TryGetValue(line.File, out var other) && Files.Slug(other.Source) != Files.Slug(line.Source))
                mistakes.Add($"{line.Place}: {other.Place} makes the same file. Give one of the two another name.");
            lines[line.File] = line;
        }
        return lines.Values;
    }

    static IEnumerable<string> FilesIn(string path)
    {
        if (Directory.Exists(path))
            return Names.SelectMany(name => Directory.GetFiles(path, name, SearchOption.AllDirectories).Order(StringComparer.Ordinal));
        return File.Exists(path) ? [path] : throw new Mistake($"There is no \"{path}\".");
    }

    IEnumerable<Line> ReadFile(string path)
    {
        Func<string, IEnumerable<(string File, string Text, Delivery Delivery)>> read = Path.GetFileName(path) switch
        {
            "story.txt" => ReadStoryRow,
            "quiz.txt" => ReadQuizRow,
            _ => ReadListRow,
        };
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        List<Line> lines = [];
        var before = "";
        foreach (var (index, row) in File.ReadLines(path).Index())
        {
            var place = before.StartsWith(Origin, StringComparison.Ordinal) ? before[Origin.Length..] : $"{path}({index + 1})";
            before = row;
            try
            {
                lines.AddRange(read(row.Trim()).Select(line => new Line(place, Path.Combine(folder, line.File), line.Text, line.Delivery)));
            }
            catch (Mistake mistake)
            {
                mistakes.Add($"{place}: {mistake.Message}");
            }
        }
        return lines;
    }

    IEnumerable<(string, string, Delivery)> ReadListRow(string row)
    {
        if (row is "" or ['#', ..])
            yield break;
        if (ListRow().Match(row) is not { Success: true } form)
            throw new Mistake("A line reads \"name: text\" or \"name options: text\". "
                + "A name has neither blanks nor slashes. See scripts/voice -h.");

        var delivery = Delivery.Parse(narrator, form.Groups["options"].Value.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        var (name, text) = (form.Groups["name"].Value, form.Groups["text"].Value);
        yield return ($"{name}.ogg", text, delivery.Quickly());
        if (delivery.IsSlow)
            yield return ($"{name}.slow.ogg", text, delivery);
    }

    /// <summary>The title, each sentence, each word that answers a touch, and all that Zur says in a story with questions.</summary>
    IEnumerable<(string, string, Delivery)> ReadStoryRow(string row)
    {
        if (StoryRow().Match(row) is not { Success: true } form)
            return [];

        var text = form.Groups["text"].Value.Replace("“", "").Replace("”", "");
        var icons = Icon().Matches(text).Select(icon => icon.Groups[1].Value);
        var words = form.Groups["key"].Value == "read" ? Recording.WordsIn(text).Select(word => word.Trim([.. ".,!?;:"])) : [];
        return [.. icons.Prepend(Icon().Replace(text, "$1")).Concat(words).Select(Voiced)];
    }

    IEnumerable<(string, string, Delivery)> ReadQuizRow(string row) =>
        QuizRow().Match(row) is { Success: true } form ? [Voiced(form.Groups["text"].Value)] : [];

    (string, string, Delivery) Voiced(string text) =>
        (Path.Combine("voice", $"{Files.Slug(text)}.ogg"), text, Delivery.Parse(narrator, []));

    [GeneratedRegex(@"^(?<name>[^\s:/\\]+)(?<options>( +(slow|\w+=[^\s:]+))*)\s*:\s*(?<text>.*\w.*)$", RegexOptions.ExplicitCapture)]
    private static partial Regex ListRow();

    [GeneratedRegex(@"^(?<key>title|say|touch|greeting|farewell|choose|answer|other|right|wrong|find|read|practise)\s*:\s*(?<text>.*)$")]
    private static partial Regex StoryRow();

    [GeneratedRegex(@"^(ask|answer)\s*:\s*(?<text>.*)$")]
    private static partial Regex QuizRow();

    /// <summary>A picture within a sentence: "{cat}", or "{red hat|hat}" with its name after the text.</summary>
    [GeneratedRegex(@"\{([^}|]*)[^}]*\}")]
    private static partial Regex Icon();
}

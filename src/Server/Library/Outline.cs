using System.Text;

namespace Pivran.Server;

/// <summary>
/// A line "key: value" of a source file, with the lines that are indented under it. It keeps the mistakes that are found in it, so
/// that an author is told all of them at once: a thrown one only ends the part of the file that is read by <see cref="Try"/>.
/// </summary>
sealed class Outline
{
    static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly string file;
    readonly int line;
    readonly List<Outline> children = [];
    readonly HashSet<string> asked = [];
    readonly List<SourceException> mistakes = [];

    Outline(string file, int line, string key, string value)
    {
        this.file = file;
        this.line = line;
        Key = key;
        Value = value;
    }

    public string Key { get; }

    public string Value { get; }

    public string FilePath => file;

    public string FileName => Path.GetFileName(file);

    public string Folder => Path.GetDirectoryName(file)!;

    public string Place => $"{file}({line})";

    /// <summary>After a mistake 0.</summary>
    public int Number => Try(_ =>
        int.TryParse(Value, out var number) && number > 0 ? number : throw Mistake($"\"{Key}\" takes a number above 0."));

    /// <summary>The file that the value names, beside the source.</summary>
    public string NamedFile =>
        Files.TryWithin(Folder, Value, out var path) && File.Exists(path)
            ? path : throw Mistake($"There is no file \"{Value}\" here.");

    /// <summary>A missing line is told, and an empty one stands in for it.</summary>
    public Outline this[string key] => Optional(key) ?? StandInFor(key);

    /// <summary>What was told about the missing line that this one stands in for. Nothing else is wrong with it.</summary>
    SourceException? Absence { get; init; }

    /// <summary>Whether no mistake was found in this line or below it.</summary>
    public bool IsRight => !AllMistakes.Any();

    IEnumerable<SourceException> AllMistakes => mistakes.Concat(children.SelectMany(child => child.AllMistakes));

    /// <summary>Hands a file to its reader, and throws all mistakes that were found in it.</summary>
    public static T Read<T>(string file, Func<Outline, T> reader)
    {
        var root = Parse(file);
        var result = root.Try(reader)!;
        root.FindUnknownKeys();
        new Mistakes(root.AllMistakes).Throw();
        return result;
    }

    /// <summary>Reads this line. After a mistake it gives the default, and the rest of the file is still read.</summary>
    public T? Try<T>(Func<Outline, T> reader)
    {
        try
        {
            return reader(this);
        }
        catch (SourceException mistake)
        {
            mistakes.Add(mistake);
            return default;
        }
    }

    /// <summary>Throws if there was a mistake in this line or below it. It stands before what needs all of that.</summary>
    public void EnsureRight()
    {
        if (AllMistakes.FirstOrDefault() is { } mistake)
            throw mistake;
    }

    public Outline? Optional(string key)
    {
        var lines = All(key);
        foreach (var line in lines.Skip(1))
            line.Report(line.Mistake($"\"{key}\" is given twice."));
        return lines.FirstOrDefault();
    }

    public List<Outline> All(string key)
    {
        asked.Add(key);
        return children.FindAll(child => child.Key == key);
    }

    /// <summary>Tries all lines with that key, and leaves out those with a mistake.</summary>
    public List<T> TryAll<T>(string key, Func<Outline, T> reader) => [.. All(key).ConvertAll(line => line.Try(reader)).OfType<T>()];

    /// <summary>All lines with that key, of which there must be one.</summary>
    public List<Outline> AtLeastOne(string key) => All(key) is [_, ..] lines ? lines : [this[key]];

    /// <summary>What the value names among the choices.</summary>
    public T Among<T>(IEnumerable<T> choices, Func<T, string> nameOf) where T : class =>
        choices.FirstOrDefault(choice => nameOf(choice) == Value) ?? throw Unknown(Key, Value, choices.Select(nameOf));

    public SourceException Unknown(string what, string name, IEnumerable<string> known) =>
        Mistake($"There is no {what} \"{name}\".{Spelling.Suggest(name, known)}");

    public SourceException Mistake(string problem) => Absence ?? new(Place, problem);

    /// <summary>Keeps a mistake after which the reading goes on.</summary>
    public void Report(SourceException mistake) => mistakes.Add(mistake);

    public bool StandsBefore(Outline other) => line < other.line;

    /// <summary>Whether this line was written later, as far as the files can tell.</summary>
    public bool IsNewerThan(Outline other) =>
        (File.GetLastWriteTimeUtc(file), line).CompareTo((File.GetLastWriteTimeUtc(other.file), other.line)) > 0;

    /// <summary>For a look into a file that another reader checks.</summary>
    public static Outline Parse(string file)
    {
        if (!File.Exists(file))
            throw new SourceException(file, "This file is missing.");

        var root = new Outline(file, 1, "", "");
        var open = new Stack<(int Indent, Outline Node)>([(-1, root)]);
        foreach (var (index, text) in root.ReadLines().Index())
        {
            var content = text.TrimStart();
            if (content.Length == 0 || content[0] == '#')
                continue;

            var parts = content.Split(':', 2, StringSplitOptions.TrimEntries);
            var indent = text.Length - content.Length;
            var node = new Outline(file, index + 1, parts[0], parts.ElementAtOrDefault(1) ?? "");
            if (parts.Length < 2)
                node.Report(node.Mistake("A line reads \"key: value\"."));
            while (open.Peek().Indent >= indent)
                open.Pop();
            open.Peek().Node.children.Add(node);
            open.Push((indent, node));
        }
        return root;
    }

    string[] ReadLines()
    {
        try
        {
            return File.ReadAllLines(file, StrictUtf8);
        }
        catch (DecoderFallbackException)
        {
            var lines = File.ReadAllLines(file, Encoding.Latin1);
            var first = Array.FindIndex(lines, line => !Ascii.IsValid(line)) + 1;
            mistakes.Add(new($"{file}({first})", "This file is not in UTF-8. Save it in that encoding."));
            return lines;
        }
    }

    /// <summary>Tells of the line that was probably meant to have that key, if there is one.</summary>
    Outline StandInFor(string key)
    {
        var meant = children.Find(child =>
            !asked.Contains(child.Key) && (Spelling.IsSlipFor(child.Key, key) || child.Key.StartsWith($"{key} ")));
        if (meant is { mistakes: [] })
            meant.mistakes.Add(meant.Misplaced([key]));
        var absence = meant?.mistakes[0] ?? Mistake($"\"{key}\" is missing.");
        var standIn = new Outline(file, line, key, "") { Absence = absence };
        standIn.mistakes.Add(absence);
        children.Add(standIn);
        return standIn;
    }

    SourceException Misplaced(IEnumerable<string> rightKeys) =>
        Mistake($"\"{Key}\" means nothing here.{Spelling.Suggest(Key, rightKeys)}");

    /// <summary>
    /// A key that the reader never asked for is taken for a typing error. Where a mistake ended the reading, it may not have come to
    /// that key, so there it must also look like one that it asked for.
    /// </summary>
    /// <param name="askedAround">The keys that belong one step further out.</param>
    void FindUnknownKeys(bool isReadWhole = true, IEnumerable<string>? askedAround = null)
    {
        isReadWhole &= mistakes is [];
        var askedNearby = children.SelectMany(child => child.asked).Concat(askedAround ?? []).ToHashSet();
        foreach (var child in children)
        {
            if (asked.Contains(child.Key))
                child.FindUnknownKeys(isReadWhole, asked);
            else if (child.mistakes is [] && isReadWhole && askedNearby.Contains(child.Key))
                child.mistakes.Add(child.Mistake($"\"{child.Key}\" must be indented more, or less."));
            else if (child.mistakes is [] && (isReadWhole || asked.Any(key => Spelling.IsSlipFor(child.Key, key))))
                child.mistakes.Add(child.Misplaced(asked));
        }
    }
}

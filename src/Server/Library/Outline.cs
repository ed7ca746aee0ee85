using System.Text;

namespace Pivran.Server;

/// <summary>A line "key: value" of a source file, with the lines that are indented under it.</summary>
sealed class Outline
{
    static readonly UTF8Encoding StrictUtf8 = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly string file;
    readonly int line;
    readonly List<Outline> children = [];
    readonly HashSet<string> asked = [];

    Outline(string file, int line, string key, string value) => (this.file, this.line, Key, Value) = (file, line, key, value);

    public string Key { get; }

    public string Value { get; }

    public string FilePath => file;

    public string FileName => Path.GetFileName(file);

    public string Folder => Path.GetDirectoryName(file)!;

    public string Place => $"{file}({line})";

    public int Number =>
        int.TryParse(Value, out var number) && number > 0 ? number : throw Mistake($"\"{Key}\" takes a number above 0.");

    /// <summary>The file that the value names, beside the source.</summary>
    public string NamedFile =>
        Files.TryWithin(Folder, Value, out var path) && File.Exists(path)
            ? path : throw Mistake($"There is no file \"{Value}\" here.");

    public Outline this[string key] => Optional(key) ?? throw Missing(key);

    /// <summary>Hands a file to its reader. A key that the reader never asked for is taken for a typing error.</summary>
    public static T Read<T>(string file, Func<Outline, T> reader)
    {
        var root = Parse(file);
        var result = reader(root);
        root.EnsureUnderstood();
        return result;
    }

    public Outline? Optional(string key) => All(key) switch
    {
        [] => null,
        [var only] => only,
        var several => throw several[1].Mistake($"\"{key}\" is given twice."),
    };

    public List<Outline> All(string key)
    {
        asked.Add(key);
        return children.FindAll(child => child.Key == key);
    }

    /// <summary>Points at the line that was probably meant to be that key, if there is one.</summary>
    public SourceException Missing(string key) =>
        children.Find(child => !asked.Contains(child.Key) && Spelling.IsSlipFor(child.Key, key)) is { } typo
            ? typo.Misplaced([key])
            : Mistake($"\"{key}\" is missing.");

    /// <summary>What the value names among the choices.</summary>
    public T Among<T>(IEnumerable<T> choices, Func<T, string> nameOf) where T : class =>
        choices.FirstOrDefault(choice => nameOf(choice) == Value) ?? throw Unknown(Key, Value, choices.Select(nameOf));

    public SourceException Unknown(string what, string name, IEnumerable<string> known) =>
        Mistake($"There is no {what} \"{name}\".{Spelling.Suggest(name, known)}");

    public SourceException Mistake(string problem) => new(Place, problem);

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
        foreach (var (index, text) in LinesOf(file).Index())
        {
            var content = text.TrimStart();
            if (content.Length == 0 || content[0] == '#')
                continue;
            if (content.Split(':', 2, StringSplitOptions.TrimEntries) is not [var key, var value])
                throw new SourceException($"{file}({index + 1})", "A line reads \"key: value\".");

            var (indent, node) = (text.Length - content.Length, new Outline(file, index + 1, key, value));
            while (open.Peek().Indent >= indent)
                open.Pop();
            open.Peek().Node.children.Add(node);
            open.Push((indent, node));
        }
        return root;
    }

    static string[] LinesOf(string file)
    {
        try
        {
            return File.ReadAllLines(file, StrictUtf8);
        }
        catch (DecoderFallbackException)
        {
            throw new SourceException(file, "This file is not in UTF-8. Save it in that encoding.");
        }
    }

    SourceException Misplaced(IEnumerable<string> rightKeys) =>
        Mistake($"\"{Key}\" means nothing here.{Spelling.Suggest(Key, rightKeys)}");

    void EnsureUnderstood()
    {
        foreach (var child in children)
        {
            if (!asked.Contains(child.Key))
                throw child.Misplaced(asked);
            child.EnsureUnderstood();
        }
    }
}

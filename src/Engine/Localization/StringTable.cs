namespace Pivran.Engine;

/// <summary>
/// The texts of one ".strings" file: a key on a line of its own, below it one indented line "code: text" for each language.
/// Lines that begin with # are comments, \n is a line break.
/// </summary>
public sealed class StringTable
{
    readonly Dictionary<string, Dictionary<string, string>> entries = [];

    /// <summary>For each key, its text by language code.</summary>
    public IReadOnlyDictionary<string, Dictionary<string, string>> Entries => entries;

    public static StringTable Read(AssetFile file)
    {
        var table = new StringTable();
        Dictionary<string, string>? texts = null;
        foreach (var (index, line) in file.Text.Split('\n').Index())
        {
            var content = line.Trim();
            if (content is "" or ['#', ..])
                continue;

            AssetException Error(string problem) => new($"{file.Path}:{index + 1}", problem);
            if (!char.IsWhiteSpace(line[0]))
            {
                if (!table.entries.TryAdd(content, texts = []))
                    throw Error($"The key '{content}' stands here twice.");
            }
            else if (texts == null || content.Split(':', 2) is not [var code, var text])
                throw Error("Expected 'code: text' below a key.");
            else if (Languages.KnownLocales.All(locale => locale.Code != code))
                throw Error($"'{code}' is no language.{Spelling.Suggest(code, Languages.KnownLocales.Select(l => l.Code))}");
            else if (!texts.TryAdd(code, text.Trim().Replace(@"\n", "\n")))
                throw Error($"The language '{code}' stands here twice.");
        }
        return table;
    }
}

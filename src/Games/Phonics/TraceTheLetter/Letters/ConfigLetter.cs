namespace Pivran.Game.DivozUdiVovedi;

/// <summary>A letter or number to trace, with its strokes in their order.</summary>
public sealed record DictionaryLetter(int IDChar, string Char, List<Stroke> Strokes)
{
    const int LastLetterId = 52;

    /// <summary>Letters fly into their word; numbers only give way to it.</summary>
    public bool JoinsWord => IDChar <= LastLetterId;
}

/// <summary>The table of all figures.</summary>
public sealed class ConfigLetter(string table)
{
    static readonly string[] NumberWords =
        ["zero", "one", "two", "three", "four", "five", "six", "seven", "eight", "nine", "ten"];

    public List<DictionaryLetter> ListLetterConFig { get; } =
    [
        .. table.Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries)
            .Where(line => !line.StartsWith('#'))
            .Select(line => line.Split(':'))
            .Select((line, index) => new DictionaryLetter(index + 1, line[0], [.. line[1].Split(';').Select(Stroke.Parse)])),
    ];

    /// <summary>By case. The numbers 0 to 10 are listed under their words.</summary>
    public DictionaryLetter? Find(string text)
    {
        var name = NumberWords.Where((_, number) => text == $"{number}").FirstOrDefault(text);
        return ListLetterConFig.Find(letter => letter.Char == name);
    }
}

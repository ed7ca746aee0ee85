using System.Collections.Concurrent;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>A game's configuration with ids in place of names, and the words that they stand for.</summary>
public sealed record ResolvedConfig(string Json, LibraryWord[] Words);

/// <summary>
/// Reads the words under library/words, for the packer and for the scene browser. In a configuration "@animals/cat" names one.
/// </summary>
public sealed partial class WordLibrary
{
    const string SlowEnding = ".slow.ogg", GameGroups = "games/", Letters = "letters/";

    static readonly string[] GroupsShownAsNames = ["letters", "phonics", "syllables", "digits"];

    readonly string folder;
    readonly string[] names;
    readonly WordPictures pictures;
    readonly ConcurrentDictionary<string, LibraryWord> words = [];

    /// <param name="assets">The program's assets, among which its characters lie.</param>
    public WordLibrary(string library, SourceFolder assets) : this(library, new PictureLibrary(library, assets)) { }

    internal WordLibrary(string library, PictureLibrary pictures)
    {
        folder = Path.Combine(library, "words");
        var spoken = Sources.Find(folder, "*.ogg")
            .Where(path => !path.EndsWith(SlowEnding))
            .Select(path => Path.ChangeExtension(Path.GetRelativePath(folder, path), null).Replace('\\', '/')).ToList();
        names = [.. spoken, .. spoken.Where(name => name.StartsWith(Letters)).Select(CapitalOf)];
        this.pictures = new(library, pictures);
    }

    /// <summary>Every word, with its group.</summary>
    public IReadOnlyList<string> Names => names;

    /// <param name="place">Where the configuration stands, for the message about an unknown word.</param>
    public ResolvedConfig Resolve(string config, string place)
    {
        var mistakes = new Mistakes();
        var used = new List<LibraryWord>();
        var json = WordName().Replace(config, match =>
        {
            var line = Sources.PlaceIn(place, config.AsSpan(0, match.Index).Count('\n') + 1);
            if (mistakes.Try(() => words.GetOrAdd(FullName(match.Groups[1].Value, line), Read)) is not { } word)
                return match.Value;

            used.Add(word);
            return $"{word.Id}";
        });
        mistakes.Throw();
        return new(json, [.. used.DistinctBy(word => word.Id)]);
    }

    static string CapitalOf(string letter) => Letters + letter[Letters.Length..].ToUpperInvariant();

    /// <summary>The group may be left out if only one shared group has the word. A game's own group never counts.</summary>
    string FullName(string name, string place) =>
        Array.FindAll(names, each => each == name || each.EndsWith($"/{name}") && !each.StartsWith(GameGroups)) switch
        {
            [var only] => only,
            [] => throw new SourceException(place, $"There is no word \"{name}\".{Suggest(name)}"),
            var several => throw new SourceException(place, $"Say which \"{name}\" is meant: {string.Join(" or ", several)}."),
        };

    string Suggest(string name) => Array.Find(names, each => Path.GetFileName(each) == Path.GetFileName(name)) is { } elsewhere
        ? $" Did you mean '{elsewhere}'?"
        : Spelling.Suggest(name, name.Contains('/') ? names : names.Select(each => Path.GetFileName(each)));

    LibraryWord Read(string fullName)
    {
        // A capital is spoken like its small letter.
        var path = Path.Combine(folder, fullName.StartsWith(Letters) ? fullName.ToLowerInvariant() : fullName);
        var (group, name) = (AssetIndex.FolderOf(fullName).TrimEnd('/'), Path.GetFileName(fullName));
        List<WordReading> readings = [new(WordReading.Normal, ReadVoice($"{path}.ogg"))];
        if (File.Exists(path + SlowEnding))
            readings.Add(new(WordReading.Slow, ReadVoice(path + SlowEnding)));

        var text = GroupsShownAsNames.Contains(group) ? name : readings[0].Voice.Text;
        var kind = group switch
        {
            "letters" or "digits" => WordKind.Letter,
            "phonics" or "syllables" => WordKind.Phonic,
            _ => text.Contains(' ') && text[^1] is '.' or '?' or '!' ? WordKind.Sentence : WordKind.Word,
        };
        var video = File.Exists($"{path}.mp4") ? OutputFile.Of($"{name}.mp4", File.ReadAllBytes($"{path}.mp4")) : null;
        return new(name, text, kind, [.. readings], pictures.Of(path), video);
    }

    static Voice ReadVoice(string path) => Voice.Read(path) is { Words.Length: > 0 } voice
        ? voice
        : throw new SourceException(path, "The sound does not tell its words: make it with scripts/voice.");

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WordName();
}

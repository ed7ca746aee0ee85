using System.Text.RegularExpressions;
using Pivran.Model.Game.Play;
using Pivran.Model.Word;

namespace Pivran.Tools;

/// <summary>Makes a game's model from the sources. In a configuration "@cat" stands for that word of library/words.</summary>
public static partial class GameSample
{
    const string FileName = "sample.json";

    static readonly Lazy<string[]> Recordings = new(() =>
        [.. FilesBelow("../library/words", "*.ogg")]);

    /// <summary>The sample configuration beside the game's scene file; nothing for a scene that is no game.</summary>
    public static string? ConfigOf(string address) =>
        FilesBelow("Games", address + SceneFile.Extension)
            .Select(scene => Path.Combine(Path.GetDirectoryName(scene)!, FileName))
            .Where(File.Exists).Select(File.ReadAllText).FirstOrDefault();

    public static GameModel Model(string config)
    {
        Dictionary<string, GameWord> words = [];
        var withIds = WordName().Replace(config, found =>
        {
            var name = found.Groups[1].Value;
            if (!words.TryGetValue(name, out var word)) words[name] = word = Read(name, id: words.Count + 1);
            return $"{word.WordID}";
        });
        return new GameModel(withIds, words.Values.ToDictionary(word => word.WordID)) { SceneCamera = Camera.Main };
    }

    static IEnumerable<string> FilesBelow(string folder, string pattern) =>
        Directory.EnumerateFiles(Path.Combine(SourceFolder.OfRepository()!, folder), pattern, SearchOption.AllDirectories);

    static GameWord Read(string name, int id)
    {
        if (Array.FindAll(Recordings.Value, path => path.Replace('\\', '/').EndsWith($"/{name}.ogg")) is not [var file])
            throw new InvalidDataException($"The library has no word \"{name}\", or several: name its group, as in \"letters/a\".");

        var sound = File.ReadAllBytes(file);
        var (picture, shortName) = (Path.ChangeExtension(file, ".svg"), Path.GetFileNameWithoutExtension(file));
        var recording = Recording.Of(sound);
        var (text, type) = Path.GetFileName(Path.GetDirectoryName(file)) switch
        {
            "letters" => (shortName, TypeWord.PhonicLetter),
            "phonics" => (shortName, TypeWord.Phonic),
            _ => (recording.Text, recording.Text[^1] is '.' or '?' or '!' ? TypeWord.Sentence : TypeWord.Word),
        };
        var times = recording.TimesIn(text).Select(time => new SyncData
        {
            Word = time.W, IndexStart = time.Ts, IndexEnd = time.Te, MilisecondTimeStart = time.S, MilisecondTimeEnd = time.E,
        });
        return new GameWord(id, id, text,
            File.Exists(picture) ? [new GameImage(1, Sprite.Decode(File.ReadAllBytes(picture), shortName), 0)] : [],
            [new GameAudio(1, AudioClip.Decode(sound, shortName), recording.Milliseconds, [.. times], "1", 0, 0)], [], type);
    }

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WordName();
}

using Newtonsoft.Json;
using Pivran.Manager;
using Pivran.Model.Game.Play;
using Pivran.Model.Word;
using Pivran.Server;

namespace Pivran.Tools;

/// <summary>Makes a game's model from the sources, with the words that the packer would give it.</summary>
public static class GameSample
{
    const string FileName = "sample.json";

    static readonly Lazy<WordLibrary> Words = new(() => new(Path.GetFullPath("../library", Source), new SourceFolder(Source)));

    static string Source => SourceFolder.OfRepository()!;

    /// <summary>A game may also be called by its folder, since its address can be a code. Other names stay as they are.</summary>
    public static string AddressOf(string name) =>
        Directory.EnumerateFiles(Path.Combine(Source, "Games"), "game.json", SearchOption.AllDirectories)
            .Where(file => Path.GetFileName(Path.GetDirectoryName(file)) == name)
            .Select(file => JsonConvert.DeserializeObject<GameConfigData>(File.ReadAllText(file)).AssetKey)
            .FirstOrDefault() ?? name;

    /// <summary>The sample configuration beside the game's scene file; nothing for a scene that is no game.</summary>
    public static string? ConfigOf(string address) =>
        Directory.EnumerateFiles(Path.Combine(Source, "Games"), address + SceneFile.Extension, SearchOption.AllDirectories)
            .Select(scene => Path.Combine(Path.GetDirectoryName(scene)!, FileName))
            .Where(File.Exists).Select(File.ReadAllText).FirstOrDefault();

    /// <param name="config">In it "@animals/cat" stands for that word of library/words.</param>
    public static GameModel Model(string config)
    {
        var resolved = Words.Value.Resolve(config, FileName);
        return new GameModel(resolved.Json, resolved.Words.ToDictionary(word => word.Id, Decode)) { SceneCamera = Camera.Main };
    }

    /// <summary>Hands a game its model. The game of an interactive video gets an address that serves the configuration.</summary>
    public static void Start(GameManager game, GameModel model)
    {
        if (game is not IInteractiveVideoGame)
        {
            game.SetData(model);
            return;
        }

        BrowserServices.StartForPictures();
        game.SetData(new InteractiveVideoLaunchData { ContentPath = SampleServer.Serve(model.JsonConfig ?? "") });
    }

    static GameWord Decode(LibraryWord word) => new(word.Id, word.TextId, word.Text,
        word.Picture is { } picture ? [Decode(picture)] : [],
        [.. word.Readings.Select((reading, index) => Decode(reading, index + 1, word.Text))],
        word.Video is { } video ? [new(1, new(video.Name, video.Make()), 0, null, null, 0, null)] : [], (TypeWord)word.Kind);

    static GameImage Decode(OutputFile picture) => new(1, Sprite.Decode(picture.Make(), AssetIndex.ShortName(picture.Name)), 0);

    static GameAudio Decode(WordReading reading, int id, string text)
    {
        var voice = reading.Voice;
        var times = voice.TimesIn(text).Select(time => new SyncData
        {
            Word = time.W, IndexStart = time.Ts, IndexEnd = time.Te, MilisecondTimeStart = time.S, MilisecondTimeEnd = time.E,
        });
        var clip = AudioClip.Decode(voice.Bytes, AssetIndex.ShortName(voice.FileName));
        return new GameAudio(id, clip, voice.Milliseconds, [.. times], reading.VoiceId, 0, 0);
    }
}

using Newtonsoft.Json;
using Pivran.Course;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Model.Game.Play;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>The one game that cannot be played where ffmpeg is missing.</summary>
    const string QuizName = "Video quiz";

    readonly GameEndings endings = new();

    /// <summary>The entry of every game among the sources, or of those that PIVRAN_GAME lists, by folder or address.</summary>
    public static IEnumerable<GameConfigData> Games =>
        from file in Directory.GetFiles(Path.Combine(Sources.Root, "Games"), "game.json", SearchOption.AllDirectories).Order()
        let game = JsonConvert.DeserializeObject<GameConfigData>(File.ReadAllText(file))
        let names = (string?[])[game.AssetKey, Path.GetFileName(Path.GetDirectoryName(file))]
        where Environment.GetEnvironmentVariable("PIVRAN_GAME")?.Split(',').Intersect(names).Any() ?? true
        where Ffmpeg.Location is not null || game.Name != QuizName
        select game;

    /// <summary>The game that was started last.</summary>
    public SceneObject Game { get; private set; }

    /// <summary>How games have ended so far.</summary>
    public IReadOnlyList<EventChannel> Endings => endings;

    public string? StateName => GameFSMSystem.Of(Game)!.CurrentStateName;

    /// <summary>A stage with that game started on its sample, or on a configuration that names library words as "@cat".</summary>
    public static Stage Play(string address, string? config = null, int seed = 1)
    {
        var stage = new Stage(seed);
        stage.StartGame(address, config);
        return stage;
    }

    /// <summary>Starts a game as a lesson does. One that is still there is closed first.</summary>
    public void StartGame(string address, string? config = null) =>
        StartGame(address, GameSample.Model(config ?? GameSample.ConfigOf(address)!));

    /// <inheritdoc cref="StartGame(string, string?)"/>
    public void StartGame(string address, GameModel model) => StartGame(address, game => GameSample.Start(game, model));

    /// <summary>For a game that is handed something else than a model.</summary>
    public void StartGame(string address, Action<GameManager> start)
    {
        GameCleanup.Close(Game);
        SoundListenner.EnsureInScene();
        endings.ObserverStartListening();
        Game = Open(address);
        start(Game.Require<GameManager>());
    }

    /// <summary>Runs frames until the game is in the state of that name.</summary>
    public void ExpectState(string name) => Until(() => StateName == name, what: $"the state {name}");

    /// <summary>Runs frames until a game ends, once: played through without an error, or closed.</summary>
    public void ExpectEnd(bool completed)
    {
        Until(() => endings.Count > endings.Expected, what: "the end of the game");
        var ending = Assert.Single(endings.Skip(endings.Expected++));
        Assert.Equal(completed ? TypeEvent.EndGame : TypeEvent.CloseGame, ending.TypeEvent);
        if (completed) ExpectNoErrors();
    }

    /// <summary>Lets the game's <see cref="GamePlayer"/> play until the condition holds.</summary>
    public void PlayAtRandom(SceneObject game, Func<bool> until, double seconds = 1200) =>
        GamePlayer.For(this, game).Play(until, seconds: seconds);

    internal sealed class GameEndings : List<EventChannel>, EventListener<EventChannel>
    {
        public int Expected { get; set; }

        public void OnMMEvent(EventChannel eventType)
        {
            if (eventType.TypeEvent is TypeEvent.EndGame or TypeEvent.CloseGame or TypeEvent.SkipGame) Add(eventType);
        }
    }
}

using System.Diagnostics;
using Pivran.Course;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Testing;
using Pivran.Tools;

namespace Pivran.Benchmarks;

/// <summary>
/// Starts every game from its downloaded archive in a real window of 1280 x 720, and lets its player play the sample.
/// PIVRAN_GAME names the games to measure.
/// </summary>
static class GamesBenchmark
{
    /// <summary>Only some frames are drawn, or 64 games would take an hour.</summary>
    const int DrawEvery = 12;

    public static void Run()
    {
        var scratch = Folders.Persistent;
        using var window = new Window("Games");
        foreach (var game in Stage.Games) Measure(game, window);
        Folders.Persistent = scratch;
    }

    static void Measure(GameConfigData entry, Window window)
    {
        using var stage = new Stage();
        using var server = TestServer.WithLibrary();
        var games = Download(entry, stage, server);
        var model = GameSample.Model(GameSample.ConfigOf(entry.AssetKey!)!);
        var events = stage.Hear<EventChannel>();

        var start = Stopwatch.GetTimestamp();
        var game = stage.Await(new CreateGameHandel().CreateGame(games, entry.GameID))!;
        GameSample.Start(game.Require<GameManager>(), model);
        window.Step(Stage.FrameSeconds);
        var firstPicture = Stopwatch.GetElapsedTime(start).TotalSeconds;

        List<double> undrawn = [], drawn = [];
        stage.RunFrame = elapsed =>
        {
            var isDrawn = Clock.Frame % DrawEvery == 0;
            var began = Stopwatch.GetTimestamp();
            if (isDrawn) window.Step(elapsed);
            else FrameLoop.Step(elapsed);
            (isDrawn ? drawn : undrawn).Add(Stopwatch.GetElapsedTime(began).TotalMilliseconds);
        };
        stage.PlayAtRandom(game, until: () => events.Exists(said => said.TypeEvent == TypeEvent.EndGame));

        Figure.Report($"{entry.Name}: first picture within", firstPicture, 1, "s");
        Figure.Report($"{entry.Name}: undrawn, 95 of 100 frames", undrawn.Order().ElementAt(undrawn.Count * 95 / 100), 4, "ms");
        Figure.Report($"{entry.Name}: drawn, half of the frames", drawn.Order().ElementAt(drawn.Count / 2), 20, "ms");
    }

    /// <summary>Boots a new device, fetches the game's archive and clears the screen, as the start of a lesson does.</summary>
    static GameConfigSO Download(GameConfigData entry, Stage stage, TestServer server)
    {
        stage.UsePackagedAssets();
        server.Memory.SignIn(ScriptedHost.UserId, ScriptedHost.Token);
        stage.Boot(server, destination: null);
        var games = World.Find<CourseDependency>()!.GameConfigSO;
        stage.Await(new CreateGameHandel().EnsureGameDownloadedAsync(entry.GameID));
        stage.Advance(3);
        foreach (var canvas in World.FindAll<Canvas>()) canvas.Owner.SetActive(false);
        return games;
    }
}

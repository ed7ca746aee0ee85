using System.Diagnostics;
using Pivran.Course;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Manager.Home.Story;
using Pivran.Testing;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// One long run of the program: plays every game from its downloaded archive and opens a story of each kind, then compares memory
/// with what it was after five games, and the home with how it drew at first.
/// </summary>
sealed class EnduranceBenchmark(Stage stage, Window window)
{
    const int FewGames = 5, DrawEvery = 40, HomeFrames = 120;

    public static void Run()
    {
        var scratch = Folders.Persistent;
        using var window = new Window("Endurance");
        using var server = TestServer.WithLibrary();
        using (var stage = new Stage()) new EnduranceBenchmark(stage, window).Measure(server);
        Folders.Persistent = scratch;
    }

    void Measure(TestServer server)
    {
        stage.RunFrame = QuickFrame;
        var stories = ReaderBenchmark.BootToStories(stage, server);
        stage.ExpectAppState(StateName.HomeStory);
        stage.Advance(5);
        var (homeAtFirst, afterFew) = (DrawHome(), 0.0);

        foreach (var (index, entry) in Stage.Games.Index())
        {
            Play(entry);
            if (index == FewGames - 1) afterFew = ReaderBenchmark.Memory();
        }

        var afterGames = ReaderBenchmark.Memory();
        foreach (var story in stories.DistinctBy(story => story.StoryType)) Open(story);

        Console.WriteLine($"{afterFew:0} MB after {FewGames} games, {afterGames:0} MB after all of them.");
        Figure.Report("Memory after everything, above that after five games", ReaderBenchmark.Memory() - afterFew, 150, "MB");
        Figure.Report("The home's frames, as a multiple of those at first", DrawHome() / homeAtFirst, 1.25, "x");
    }

    /// <summary>The milliseconds of its median frame.</summary>
    double DrawHome()
    {
        List<double> frames = [];
        while (frames.Count < HomeFrames)
        {
            var start = Stopwatch.GetTimestamp();
            window.Step(Stage.FrameSeconds);
            frames.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return ReaderBenchmark.Median(frames);
    }

    void Play(GameConfigData entry)
    {
        var home = World.FindAll<Canvas>().FindAll(canvas => canvas.Owner.ActiveSelf);
        foreach (var canvas in home) canvas.Owner.SetActive(false);

        var games = World.Find<CourseDependency>()!.GameConfigSO;
        stage.Await(new CreateGameHandel().EnsureGameDownloadedAsync(entry.GameID));
        var events = stage.Hear<EventChannel>();
        var game = stage.Await(new CreateGameHandel().CreateGame(games, entry.GameID))!;
        GameSample.Start(game.Require<GameManager>(), GameSample.Model(GameSample.ConfigOf(entry.AssetKey!)!));
        stage.PlayAtRandom(game, until: () => events.Exists(said => said.TypeEvent == TypeEvent.EndGame));
        GameCleanup.End(game);

        foreach (var canvas in home) canvas.Owner.SetActive(true);
        stage.Advance(1);
    }

    void Open(DataStory story)
    {
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
        stage.Until(() => stage.CanTap("DownloadButton") || stage.CanTap("ReadButton"));
        if (stage.CanTap("DownloadButton")) stage.Tap("DownloadButton");
        stage.TapWhenThere("ReadButton");
        stage.Until(() => stage.CanTap("MenuButton"));
        stage.Advance(20);
        stage.TapWhenThere("MenuButton");
        stage.TapWhenThere("EndButton");
        stage.TapWhenThere("BackButton");
        stage.ExpectAppState(StateName.HomeStory);
        stage.Advance(3);
    }

    void QuickFrame(double elapsed)
    {
        if (Clock.Frame % DrawEvery == 0) window.Step(elapsed);
        else FrameLoop.Step(elapsed);
    }
}

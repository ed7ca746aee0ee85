using Pivran.Course;
using Pivran.DataRepository;
using Pivran.Event;
using Pivran.Manager;
using Pivran.Testing;
using Pivran.Tools;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// Plays every game as an activity of a lesson and listens to what goes to the speakers: whether each word is heard above all
/// else and to its end, and whether the game's music plays. PIVRAN_GAME names the games to measure.
/// </summary>
sealed class SoundBenchmark(Stage stage)
{
    const double LeastDecibels = 6;

    /// <summary>A line that the child cuts off sooner has hardly begun.</summary>
    const double ShortestLine = 0.25;

    public static void Run()
    {
        var scratch = Folders.Persistent;
        using var server = TestServer.WithLibrary();
        using (var stage = new Stage())
        {
            stage.UsePackagedAssets();
            stage.Boot(server, destination: "home_lesson");
            foreach (var game in Stage.Games) new SoundBenchmark(stage).Measure(game);
        }

        Folders.Persistent = scratch;
    }

    static void Raise(StateStatus status, object? data = null) =>
        ObserverManager.TriggerEvent(new StateChannel(StateName.LessonPrepareData, status, data));

    void Measure(GameConfigData entry)
    {
        using var ear = Play(entry);
        var lines = ear.Lines();
        var judged = lines.Where(line => line.Seconds >= ShortestLine).ToList();
        foreach (var line in lines.Where(line => line.IsCutOff || (judged.Contains(line) && line.Decibels < LeastDecibels)))
        {
            Console.WriteLine($"  \"{line.Clip.Name}\" at {line.Start:0.0} s: {line.Decibels:0.0} dB"
                + (line.IsCutOff ? $", cut off after {line.Seconds:0.00} s" : ""));
        }

        Figure.ReportAtLeast($"{entry.Name}: speech above all else", judged.Min(line => line.Decibels), LeastDecibels, "dB");
        Figure.Report($"{entry.Name}: lines cut off by the game", lines.Count(line => line.IsCutOff), 0, "");
        if (ear.LongestGapInMusic() is { } gap) Figure.Report($"{entry.Name}: silence in place of its music", gap, 1, "s");
    }

    Ear Play(GameConfigData entry)
    {
        stage.ExpectAppState(StateName.HomeLesson);
        stage.Advance(1);
        var games = World.Find<CourseDependency>()!.GameConfigSO;
        stage.Await(new CreateGameHandel().EnsureGameDownloadedAsync(entry.GameID));

        Raise(StateStatus.Start);
        var game = stage.Await(new CreateGameHandel().CreateGame(games, entry.GameID))!;
        var ear = new Ear();
        stage.Step();
        var events = stage.Hear<EventChannel>();
        GameSample.Start(game.Require<GameManager>(), GameSample.Model(GameSample.ConfigOf(entry.AssetKey!)!));
        stage.Step();
        List<ActivityItem> activities = [new() { id = 1, gameId = entry.GameID }];
        Raise(StateStatus.Finish, new LearningLesson(entry.GameID, 0, activities, 1, 0, game, null, entry.GameID));

        // The host may say so at any time.
        stage.Advance(2);
        stage.Host.Send("change_bg_music", new { visible = true });

        stage.Stepped += ear.NoteTouch;
        GamePlayer.For(stage, game).Play(until: () => events.Exists(said => said.TypeEvent == TypeEvent.EndGame), Manner.Thorough);
        stage.Stepped -= ear.NoteTouch;
        return ear;
    }
}

using Pivran.Course;
using Pivran.Data.Models.ORM;

namespace Pivran.Restless;

/// <summary>
/// Watches the run. Each finding is printed once, with the last moves, and leaves a picture and the log in a folder.
/// </summary>
sealed class Witness
{
    const int MovesKept = 12, LogLinesKept = 300;

    readonly Stage stage;
    readonly string folder;
    readonly Queue<string> moves = [];
    readonly HashSet<string> findings = [], finished = [];
    readonly SortedSet<string> states = [], games = [];
    readonly System.Collections.Concurrent.ConcurrentQueue<string> exceptions = [];
    double lastTime;

    public Witness(Stage stage, string folder)
    {
        this.stage = stage;
        this.folder = folder;
        stage.Stepped += Watch;
        Log.Written += entry =>
        {
            if (entry.Level == LogLevel.Exception)
                exceptions.Enqueue(entry.Text);
        };
    }

    /// <summary>Game time, over all starts of the program.</summary>
    public double Seconds { get; private set; }

    public static StateName State => World.Find<CourseFSMSystem>()?.CurrentStateName ?? StateName.None;

    public void Note(string move)
    {
        states.Add($"{State}");
        if (World.Find<GameFSMSystem>() is { } game)
            games.Add(game.Owner.Name);
        moves.Enqueue($"{Seconds,8:F1} {State}: {move}");
        if (moves.Count > MovesKept)
            moves.Dequeue();
    }

    /// <summary>Whatever was stored as finished at an earlier check must still be.</summary>
    public void CheckProgress()
    {
        if (!CourseManager.IsHomeState(State))
            return;

        var now = Finished().ToHashSet();
        if (finished.Except(now).FirstOrDefault() is { } lost)
            Report($"Lost: {lost}");
        finished.Clear();
        finished.UnionWith(now);
    }

    public void Report(string finding)
    {
        if (!findings.Add(string.Join('\n', finding.Split('\n').Take(3))))
            return;

        var file = Path.Combine(folder, $"{findings.Count}");
        Console.WriteLine($"\nFINDING {file}.log\n{string.Join('\n', finding.Split('\n').Take(12))}\n{string.Join('\n', moves)}");
        File.WriteAllLines($"{file}.log", stage.Logged.TakeLast(LogLinesKept).Select(entry => entry.Text));
        stage.SavePicture($"{file}.png");
    }

    /// <summary>True when nothing was found.</summary>
    public bool Conclude()
    {
        Console.WriteLine($"\nStates: {string.Join(", ", states)}");
        Console.WriteLine($"Games ({games.Count}): {string.Join(", ", games)}");
        Console.WriteLine($"{finished.Count} things finished, {findings.Count} findings in {Seconds / 3600:F1} hours.");
        return findings.Count == 0;
    }

    static string[] Items(string? jsonList) => (jsonList ?? "").Trim('[', ']').Split(',', StringSplitOptions.RemoveEmptyEntries);

    void Watch()
    {
        Seconds += Math.Max(Clock.UnscaledTime - lastTime, 0);
        lastTime = Clock.UnscaledTime;
        while (exceptions.TryDequeue(out var exception))
            Report(exception);
    }

    IEnumerable<string> Finished()
    {
        foreach (var story in stage.Database.Table<StoryProgress>())
        {
            (string Task, bool IsDone)[] tasks =
                [("read", story.isListening), ("played", story.isPractice), ("spoken", story.isSpeaking)];
            foreach (var what in tasks.Where(task => task.IsDone).Select(task => task.Task).Concat(Items(story.actsLearned)))
                yield return $"child {story.profileId}, story {story.storyId}, {what}";
        }

        foreach (var lesson in stage.Database.Table<LessonProgress>())
        {
            foreach (var activity in Items(lesson.actsLearned))
                yield return $"child {lesson.profileId}, lesson {lesson.lessonId}, {activity}";
        }

        foreach (var video in stage.Database.Table<VideoProgress>().Where(video => video.isCompleted))
            yield return $"child {video.profileId}, video {video.videoId}";
        foreach (var book in stage.Database.Table<AudioBookProgress>().Where(book => book.isCompleted))
            yield return $"child {book.profileId}, audio book {book.audioBookId}";
    }
}

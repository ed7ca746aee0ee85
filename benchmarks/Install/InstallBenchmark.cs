/*
 * Times the course step against a publisher in this process, while a window draws the loading
 * screen. Run first measures that screen alone, then installs three times: from nothing, after a
 * new edition, and with nothing published in between. Install starts the step, lets FramesUntil
 * run frames until it ends, and checks the row counts before it reports.
 */
using System.Diagnostics;
using Pivran.Course;
using Pivran.Service.Helper;

namespace Pivran.Benchmarks;

/// <summary>The boot's course step for a very large course, manifest to migrations, behind the loading screen.</summary>
static class InstallBenchmark
{
    /// <summary>
    /// Activities must agree with the constants of Publisher: 10,000 stories with 2 each and 5,000
    /// lessons with 4 each make 40,000.
    /// </summary>
    const int Stories = 10_000, Lessons = 5_000, Activities = 40_000, WarmUp = 60;
    const double FrameSeconds = 1.0 / 60;

    public static void Run()
    {
        using var publisher = new Publisher(Stories, Lessons);
        using var window = new Window("Install");
        Learner.Start(publisher.Address, publisher.Token);
        FramesUntil(window, Catalogue.Create("LoadingScreenCanvas"));
        var idleFrame = Figure.Within(0.5, WarmUp, () => window.Step(FrameSeconds));
        Console.WriteLine($"The loading screen alone: a frame takes {idleFrame:0} ms");

        publisher.PublishNextEdition();
        Install(window, "First install");
        // A new edition changes the name of each entry, so all rows have to be written again.
        publisher.PublishNextEdition();
        Install(window, "Update of every row");
        Install(window, "Nothing new");
        Runtime.Quit();
    }

    static void Install(Window window, string what)
    {
        // The server's garbage is not the module's.
        GC.Collect();
        var watch = Stopwatch.StartNew();
        var step = CheckUpdateDataState.ExecuteUpdateCourseDataStep();
        var frames = FramesUntil(window, step);
        var seconds = watch.Elapsed.TotalSeconds;

        // The condition leaves out the activities of the challenge stories, which share the table
        // but have ids from 1,000,000 on.
        var activities = Count($"LessonActivity") + Count($"StoryActivity WHERE lessonId <= {Stories}");
        if (!step.Result || (Count($"Story"), Count($"Lesson"), activities) != (Stories, Lessons, Activities))
            throw new InvalidOperationException("The course was not installed.");

        Figure.Report($"{what}, {frames.Count} frames", seconds, 10, "s");
        Figure.Report("  the longest frame", frames.Max(), 250, "ms");
    }

    /// <summary>The milliseconds of each frame. Those that are early wait, as the program's do.</summary>
    static List<double> FramesUntil(Window window, Task work)
    {
        List<double> frames = [];
        while (!work.IsCompleted)
        {
            // The list holds the work of each frame without the rest that follows, so the longest
            // frame is not blurred by waiting.
            frames.Add(Figure.Within(1, 1, () => window.Step(FrameSeconds)));
            Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, FrameSeconds * 1000 - frames[^1])));
        }

        return frames;
    }

    /// <summary>
    /// Takes a table name with an optional WHERE clause, as a piece of SQL.
    /// </summary>
    static int Count(Data.Sql rows) =>
        DatabaseHelper.Instance.SQLManager.QueryGeneric(Data.Sql.Of($"SELECT COUNT(*) AS n FROM {rows}"))[0].SafeInt("n");
}

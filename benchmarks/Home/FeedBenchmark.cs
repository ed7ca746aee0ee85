/*
 * Measures frame times while the wheel turns over a story feed and a see-all list. Run works
 * inside HomeBenchmark.WithCovers, which serves the pictures, and OpenFeed fills the database and
 * runs frames until the rows stand. Turn queues a wheel movement before each frame and gathers the
 * times, which Report sorts and prints.
 */
using System.Diagnostics;
using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Service.Helper;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// In a course of 10,000 stories, turns the wheel along every row of the story feed, up and down the feed, and down a see-all
/// list, in real time and with covers that were never seen before.
/// </summary>
static class FeedBenchmark
{
    const int Covers = 1000, RowFrames = 90, PageFrames = 30, ListFrames = 900;
    const float NotchesPerFrame = 0.4f;

    static readonly Vector2 Down = new(0, -NotchesPerFrame), Right = new(NotchesPerFrame, 0);

    public static void Run() => HomeBenchmark.WithCovers(Covers, () =>
    {
        var feed = OpenFeed();
        var unmoved = 0;
        List<double> times = [];
        for (var row = 0; row < feed.Count; row++)
        {
            feed.JumpTo(row, viewportOffset: 0.5f, cellOffset: 0.5f);
            // StartOf(row) - ScrollPosition is how far the row begins below the top of the
            // viewport, and the point lies 280 further down. With a viewport of 1000, a scroll
            // position of 500 and a row at 700, y is 520. JumpTo must come first, because it
            // changes the scroll position.
            var middle = new Vector2(Screen.Width / 2, feed.ViewportSize + feed.ScrollPosition - feed.StartOf(row) - 280);
            times.AddRange(Turn(middle, Right, RowFrames));
            // Checked before the wheel turns back. A row without a view fails the pattern too and
            // counts as unmoved.
            if (feed.ViewOf(row) is not FeedRow { Tiles.NormalizedPosition: > 0.5f })
                unmoved++;
            times.AddRange(Turn(middle, -Right, RowFrames));
            times.AddRange([.. Turn(middle, Down, PageFrames), .. Turn(middle, -Down, PageFrames)]);
        }

        Figure.Report("Rows that the wheel did not move", unmoved, 0, "");
        Report("The feed", times);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.ViewStoryList, new SeeMoreModel()));
        Turn(Screen.Size / 2, Vector2.Zero, frames: 60);
        Report("A see-all list", Turn(Screen.Size / 2, Down, ListFrames));
    });

    static RecycledList OpenFeed()
    {
        HomeBenchmark.StartServices();
        UserData.Profile.Id = 1;
        var database = DatabaseHelper.Instance.SQLManager;
        LargeCourse.Fill(database);
        // The names must be those that WithCovers writes, 1.png to 1000.png: id 999 gets 1000.png,
        // and id 1000 gets 1.png.
        database.Execute($"UPDATE Story SET coverPath = (1 + id % {Covers}) || '.png'");

        var state = new CourseHomeStoryStateV2();
        var scene = new CourseHomeStoryStateDependency(new CourseDataManager(), null, null, () => false);
        state.SetUp(scene);
        var start = Stopwatch.GetTimestamp();
        state.OnEnter(null);
        while (scene.CourseStoryScreenController?.Owner.GetInChildren<FeedRow>() is null)
            HomeBenchmark.Frame();
        Console.WriteLine($"The rows stand {Stopwatch.GetElapsedTime(start).TotalSeconds:0.00} s after the first entry.");

        // Until the transition view has opened.
        Turn(Screen.Size / 2, Vector2.Zero, frames: 90);
        return scene.CourseStoryScreenController.Owner.GetInChildren<StoryHomeControllerFeed>()!.Scroller;
    }

    /// <summary>
    /// The spread runs the sequence at once, so the frames have gone by when Turn returns, even
    /// where the caller drops the list.
    /// </summary>
    static List<double> Turn(Vector2 point, Vector2 notches, int frames) => [.. Enumerable.Range(0, frames).Select(_ =>
    {
        InputQueue.Wheel(point, notches);
        return HomeBenchmark.Frame();
    })];

    static void Report(string what, List<double> times)
    {
        times.Sort();
        // Counts all that the folder holds by now, so the second report includes the covers of the
        // first.
        var fetched = Directory.GetFiles(Path.Combine(Folders.Persistent, "images", "Story")).Length;
        Console.WriteLine($"{what}: {times.Count} frames, the slowest {times[^1]:0.0} ms; {fetched} covers have come.");
        Figure.Report($"{what}, without drawing: 95 of 100 frames within", times[times.Count * 95 / 100], 4, "ms");
    }
}

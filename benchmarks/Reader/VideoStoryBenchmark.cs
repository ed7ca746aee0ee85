using System.Diagnostics;
using Pivran.Config;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.VideoStory;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Testing;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// Opens the library's video stories ten times, from the home and back, in a real window of 1280 x 720. Each page plays in
/// real time until it has moved for a while, and is then turned.
/// </summary>
sealed class VideoStoryBenchmark(Stage stage, Window window)
{
    const int Visits = 10, FramesWatched = 12;

    readonly List<double> playingFrames = [], starts = [];

    static VideoStoryBookController? Book => World.Find<VideoStoryBookController>();

    public static void Run()
    {
        var scratch = Folders.Persistent;
        using var window = new Window("Video stories");
        using var server = TestServer.WithLibrary();
        using (var stage = new Stage()) new VideoStoryBenchmark(stage, window).Measure(server);
        Folders.Persistent = scratch;
    }

    void Measure(TestServer server)
    {
        var stories = ReaderBenchmark.BootToStories(stage, server).FindAll(story => story.StoryType == StoryType.Video);
        var afterThree = 0.0;
        for (var visit = 0; visit < Visits; visit++)
        {
            Read(stories[visit % stories.Count]);
            if (visit == 2) afterThree = ReaderBenchmark.Memory();
        }

        Console.WriteLine($"{playingFrames.Count} frames; {starts.Count} turns, half of them moving within "
            + $"{ReaderBenchmark.Median(starts):0.00} s; {afterThree:0} MB after three stories.");
        Figure.Report("A playing page: half of the frames within", ReaderBenchmark.Median(playingFrames), 33, "ms");
        Figure.Report("From the end of a turn until the page moves: the slowest", starts.Max(), 0.5, "s");
        Figure.Report("Memory after ten stories, above that after three", ReaderBenchmark.Memory() - afterThree, 80, "MB");
    }

    void Read(DataStory story)
    {
        stage.ExpectAppState(StateName.HomeStory);
        stage.Advance(3);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
        if (!story.IsDownloaded) stage.TapWhenThere("DownloadButton");
        stage.TapWhenThere("ReadButton");
        stage.Until(() => Book is not null && stage.CanTap("MenuButton"));

        var book = Book!;
        while (!book.IsAtLastPage())
        {
            var next = book.CurrentPaper + 1;
            stage.Drag(new Vector2(1500, 500), new Vector2(700, 500), seconds: 0.1);
            stage.Until(() => book.CurrentPaper == next);
            Watch(book.ViewOf(next)!, book.GetActiveMediaPlayer());
        }

        stage.Drag(new Vector2(1500, 500), new Vector2(700, 500), seconds: 0.1);
        stage.TapWhenThere("BackButton");
    }

    /// <summary>In frames as the program runs them: drawn, at most sixty to the second, each as long as it really was.</summary>
    void Watch(VideoPageView page, VideoPlayer player)
    {
        var (sinceTurn, sinceFrame) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        double? movedAfter = null;
        stage.RunFrame = window.Step;
        while (page.IsCovered || player.Frame < page.StartTimeFrame + FramesWatched)
        {
            if (sinceTurn.Elapsed.TotalSeconds > 30) throw new TimeoutException("The page does not play.");
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0, Stage.FrameSeconds - sinceFrame.Elapsed.TotalSeconds)));
            stage.FrameLength = sinceFrame.Elapsed.TotalSeconds;
            sinceFrame.Restart();
            stage.Step();
            if (page.IsCovered) continue;

            playingFrames.Add(sinceFrame.Elapsed.TotalMilliseconds);
            if (player.Frame > page.StartTimeFrame) movedAfter ??= sinceTurn.Elapsed.TotalSeconds;
        }

        starts.Add(movedAfter!.Value);
        stage.RunFrame = elapsed => FrameLoop.Step(elapsed);
        stage.FrameLength = Stage.FrameSeconds;
    }
}

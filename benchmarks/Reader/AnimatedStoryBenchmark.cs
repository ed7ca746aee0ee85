/*
 * Measures frame times, page landings and memory growth while animated stories are read. Measure
 * boots to the shelves and calls Read for each visit, which drives the program through taps and
 * state changes. The stage advances time through its RunFrame delegate: Read sets it to TimedFrame
 * only while a timed story is open, and back to QuickFrame for the rest.
 */
using System.Diagnostics;
using Pivran.Course;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Testing;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// Reads the library's stories of one animated kind ten times with auto-flip, from the home and back, in a real window of
/// 1280 x 720. While a page plays or turns, a story's first reading draws every frame at thirty to the second, the clips' own
/// rate, so that each has a new picture.
/// </summary>
sealed class AnimatedStoryBenchmark(Stage stage, Window window)
{
    const int Visits = 10, DrawEvery = 40;
    const double DrawnFrameSeconds = 1 / 30.0;

    readonly List<double> playingFrames = [], landings = [];

    static AnimatedBookController? Book => World.Find<AnimatedBookController>();

    public static void Run(StoryType kind)
    {
        // Program deletes the current folder at its end, so the one in force here is set back,
        // after the stage has been disposed.
        var scratch = Folders.Persistent;
        using var window = new Window("Animated stories");
        using var server = TestServer.WithLibrary();
        using (var stage = new Stage()) new AnimatedStoryBenchmark(stage, window).Measure(server, kind);
        Folders.Persistent = scratch;
    }

    void Measure(TestServer server, StoryType kind)
    {
        stage.RunFrame = QuickFrame;
        var stories = ReaderBenchmark.BootToStories(stage, server).FindAll(story => story.StoryType == kind);
        var afterThree = 0.0;
        for (var visit = 0; visit < Visits; visit++)
        {
            // With three stories, visits 0 to 2 are timed and visit 3 reads the first story again,
            // untimed. There must be at least one story of the kind, since a remainder by zero
            // throws.
            Read(stories[visit % stories.Count], isTimed: visit < stories.Count);
            // Visit 2 is the third reading. Its memory is the baseline, so the last figure leaves
            // out what start-up and the first three readings hold.
            if (visit == 2) afterThree = ReaderBenchmark.Memory();
        }

        Console.WriteLine($"{playingFrames.Count} frames, nine in ten within "
            + $"{playingFrames.Order().ElementAt(playingFrames.Count * 9 / 10):0.0} ms; a page lands and the next is built in "
            + $"{ReaderBenchmark.Median(landings):0} ms; {afterThree:0} MB after three stories.");
        Figure.Report("A playing page: half of the frames within", ReaderBenchmark.Median(playingFrames), 33, "ms");
        Figure.Report("Memory after ten stories, above that after three", ReaderBenchmark.Memory() - afterThree, 80, "MB");
    }

    void Read(DataStory story, bool isTimed)
    {
        stage.ExpectAppState(StateName.HomeStory);
        stage.Advance(3);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
        // TapWhenThere waits for its button, so it is called only for a story that still has to be
        // downloaded.
        if (!story.IsDownloaded) stage.TapWhenThere("DownloadButton");
        stage.TapWhenThere("ReadButton");
        stage.Until(() => Book is not null && stage.CanTap("MenuButton"));
        ReaderBenchmark.SwitchOnAutoFlip(stage);

        // Timing starts once the book is open and auto-flip is on, which keeps loading and the
        // menu out of the figures.
        if (isTimed) stage.RunFrame = TimedFrame;
        stage.Until(() => stage.App.CurrentStateName == StateName.StoryDetail, seconds: 600);
        stage.RunFrame = QuickFrame;
        stage.TapWhenThere("BackButton");
    }

    /// <summary>
    /// The program's logic advances in every frame, but the window takes part only in each 40th.
    /// </summary>
    void QuickFrame(double elapsed)
    {
        if (Clock.Frame % DrawEvery == 0) window.Step(elapsed);
        else FrameLoop.Step(elapsed);
    }

    /// <summary>
    /// Sorts each drawn frame by what happened in it. One that changes the page is a landing, one
    /// on a still page counts as playing, and one within a turn is drawn but not recorded. Without
    /// a book, or with one that neither plays nor turns, the frame is a quick one.
    /// </summary>
    void TimedFrame(double elapsed)
    {
        if (Book is not { } book || !IsPlaying(book) && !book.Book.IsTurning)
        {
            QuickFrame(elapsed);
            return;
        }

        // Read before the step, because the step itself may land the page: only the comparison
        // afterwards shows it.
        var page = book.CurrentPaper;
        var watch = Stopwatch.StartNew();
        window.Step(DrawnFrameSeconds);
        if (book.CurrentPaper != page) landings.Add(watch.Elapsed.TotalMilliseconds);
        else if (!book.Book.IsTurning) playingFrames.Add(watch.Elapsed.TotalMilliseconds);
    }

    /// <summary>
    /// One playing animation is enough for the page to count as playing.
    /// </summary>
    static bool IsPlaying(AnimatedBookController book) =>
        book.Owner.GetAllInChildren<PageAnimationView>().Exists(animation => animation.IsPlaying);
}

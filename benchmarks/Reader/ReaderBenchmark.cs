using System.Diagnostics;
using Pivran.Config;
using Pivran.Course;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Testing;
using PivranBase.Observer;

namespace Pivran.Benchmarks;

/// <summary>
/// Downloads every picture story of the library and reads it to its end, from the home and back, in a real window of 1280 x 720.
/// The first story is read in real time. In the others, waits and animations pass as fast as they can be computed.
/// </summary>
sealed class ReaderBenchmark(Stage stage, Window window)
{
    /// <summary>Where time passes quickly, only some frames are drawn: enough for every picture to be shown.</summary>
    const int DrawEvery = 40;

    readonly List<double> openings = [], turningFrames = [], wordErrors = [];
    long lastFrameAt, narrationBeganAt;
    string? lastText;

    static PictureBookController? Book => World.Find<PictureBookController>();

    public static void Run()
    {
        var scratch = Folders.Persistent;
        using var window = new Window("Reader");
        using var server = TestServer.WithLibrary();
        using (var stage = new Stage()) new ReaderBenchmark(stage, window).Measure(server);
        Folders.Persistent = scratch;
    }

    /// <summary>Starts the program at the classic shelves, without tours, and lists the library's stories by kind.</summary>
    public static List<DataStory> BootToStories(Stage stage, TestServer server)
    {
        stage.UsePackagedAssets();
        stage.Host.RemoteConfig["home_ui_version"] = "default";
        stage.Boot(server);
        StoryConfig.SetStoryNewTransection(false);
        foreach (var flow in new[] { TooltipIds.StoryDonwloadTooltip, TooltipIds.StoryControlTooltip })
            Preferences.SetInt($"tooltip_flow_shown_{ScriptedHost.ProfileId}_{flow}", 1);

        return TestServer.Library.Main.Stories.Select(entry => DataRepositoryHelper.Instance.GetStoryDetailById(entry.Id)!)
            .Select(DataMappingHelper.MapStoryItemToDataStory).OrderBy(story => story.StoryType).ToList();
    }

    public static void SwitchOnAutoFlip(Stage stage)
    {
        stage.TapWhenThere("MenuButton");
        stage.Advance(0.4);
        stage.Tap("AutoFlipToggle");
        stage.Tap(new Vector2(960, 40));
        stage.Advance(0.4);
    }

    /// <summary>What the process holds once its garbage is gone, in megabytes.</summary>
    public static double Memory()
    {
        GC.Collect();
        GC.WaitForPendingFinalizers();
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        return System.Environment.WorkingSet / 1e6;
    }

    static double MillisecondsSince(long timestamp) => Stopwatch.GetElapsedTime(timestamp).TotalMilliseconds;

    public static double Median(List<double> values) => values.Order().ElementAt(values.Count / 2);

    void Measure(TestServer server)
    {
        stage.RunFrame = QuickFrame;

        // A film has a benchmark of its own, and a story with activities waits for a child's answers.
        var stories = BootToStories(stage, server).FindAll(story => story.StoryType is not (StoryType.Video or StoryType.AI));
        Mixer.Played += NoteSound;

        var afterThree = 0.0;
        foreach (var (index, story) in stories.Index())
        {
            Read(story, inRealTime: index == 0);
            if (index == 2) afterThree = Memory();
        }

        var afterAll = Memory();
        Console.WriteLine($"{stories.Count} stories; {turningFrames.Count} turning frames and {wordErrors.Count} words timed; "
            + $"{afterThree:0} MB after three stories, {afterAll:0} MB after all.");
        Figure.Report("Stories not read to their end",
            stories.Count(story => !SyncStoryHelper.Instance.IsListeningCompleted(story.Id)), 0, "");
        Figure.Report("From Read to the first page: the slowest story", openings.Max() / 1000, 1, "s");
        Figure.Report("A turning page: half of the frames within", Median(turningFrames), 25, "ms");
        Figure.Report("A word lights up: the furthest from its sound", wordErrors.Max(), 50, "ms");
        Figure.Report("Memory after all stories, above that after three", afterAll - afterThree, 80, "MB");
    }

    void Read(DataStory story, bool inRealTime)
    {
        Settle(StateName.HomeStory);
        ObserverManager.TriggerEvent(new ButtonChannel(TypeButton.StoryClick, story));
        Settle(StateName.StoryDetail);
        stage.TapWhenThere("DownloadButton");
        stage.Until(() => stage.CanTap("ReadButton"));

        // The transition's frames are not drawn: its length is fixed, and no part of the figure.
        stage.RunFrame = elapsed => FrameLoop.Step(elapsed);
        var tappedAt = Stopwatch.GetTimestamp();
        stage.Tap("ReadButton");
        stage.Until(() => Book is { IsNarrationPlaying: true });
        window.Step(0);
        openings.Add(MillisecondsSince(tappedAt));

        stage.RunFrame = QuickFrame;
        SwitchOnAutoFlip(stage);

        narrationBeganAt = 0;
        lastFrameAt = Stopwatch.GetTimestamp();
        if (inRealTime) stage.RunFrame = _ => RealFrame();
        stage.Until(() => stage.App.CurrentStateName == StateName.StoryDetail, seconds: 600);
        stage.RunFrame = QuickFrame;
        stage.TapWhenThere("BackButton");
        Settle(StateName.HomeStory);
    }

    void Settle(StateName state)
    {
        stage.ExpectAppState(state);
        stage.Advance(3);
    }

    void QuickFrame(double elapsed)
    {
        if (Clock.Frame % DrawEvery == 0) window.Step(elapsed);
        else FrameLoop.Step(elapsed);
    }

    /// <summary>A frame as the program runs it: at most sixty to the second, each as long as it really was.</summary>
    void RealFrame()
    {
        Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(0, Stage.FrameSeconds * 1000 - MillisecondsSince(lastFrameAt))));
        var elapsed = MillisecondsSince(lastFrameAt) / 1000;
        lastFrameAt = Stopwatch.GetTimestamp();
        window.Step(elapsed);

        if (Book?.Book is not { } book) return;
        if (book.IsTurning) turningFrames.Add(MillisecondsSince(lastFrameAt));
        else NoteLitWord(book.FrontOf(book.CurrentPaper)!);
    }

    void NoteSound(AudioClip clip)
    {
        if (Book?.Book is { } book && book.FrontOf(book.CurrentPaper)?.Get<IPageView>()?.CurrentWord?.MainAudio == clip)
            narrationBeganAt = Stopwatch.GetTimestamp();
    }

    /// <summary>Compares the moment at which a newly lit word is on screen with the moment at which it is spoken.</summary>
    void NoteLitWord(SceneObject page)
    {
        var current = page.Require<IPageView>().CurrentWord;
        var block = page.GetAllInChildren<TextBlockView>().Find(block => block.WordData == current);
        var text = block?.TextMesh.Value;
        if (text == lastText) return;

        lastText = text;
        var litFrom = text?.IndexOf("<color", StringComparison.Ordinal);
        if (narrationBeganAt != 0 && block?.WordData?.SyncData.Find(word => word.IndexStart == litFrom) is { } timing)
            wordErrors.Add(Math.Abs(MillisecondsSince(narrationBeganAt) - timing.StartTimeMs));
    }
}

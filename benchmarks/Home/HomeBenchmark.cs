/*
 * Measures scrolling through the shelves of the home screen, and lends its set-up to the other
 * benchmarks of this namespace that turn the wheel or search. WithCovers writes pictures, starts a
 * server, points the thumbnail addresses at it and then runs the given measurement. StartServices
 * must come before a screen is opened, and callers then set the profile and fill the database.
 * Frame is the clock of them all: one step of the engine, then a rest.
 */
using System.Diagnostics;
using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;
using Pivran.Server;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.User;

namespace Pivran.Benchmarks;

/// <summary>
/// Turns the wheel through a thousand stories in real time, while their pages come from the database and their covers,
/// none of them seen before, from a server in this process.
/// </summary>
static class HomeBenchmark
{
    const double FrameSeconds = 1.0 / 60;
    const int Stories = 1000, MostFrames = 6000;
    const float NotchesPerFrame = 0.4f;

    /// <summary>
    /// OpenHome runs inside the callback, so the server's addresses are set before the first shelf
    /// asks for a picture.
    /// </summary>
    public static void Run() => WithCovers(Stories, () => Measure(OpenHome()));

    /// <summary>Serves that many covers, "1.png" and so on, and the topics' pictures while the measurement runs.</summary>
    public static void WithCovers(int count, Action measure)
    {
        var media = Path.Combine(Folders.Persistent, "media");
        WriteCovers(media, count);
        // Started on the thread pool, because this thread blocks on the result and could not run
        // the continuations of the start itself.
        var server = Task.Run(() => ContentServer.StartAsync(new ServerOptions(Folders.Persistent, [media]))).Result;
        try
        {
            CourseInstallConfig.StoryThumbBaseURL = server.Address + MediaLayout.Root;
            ServerSettings.CategoryThumbnailBaseUrl = server.Address + MediaLayout.Root;
            measure();
            // Work that is still pending may need the server, so frames go on until none is left.
            // If the measurement throws, this is skipped and the server is closed at once.
            while (PendingWork.Any)
                Frame();
        }
        finally
        {
            Task.Run(() => server.DisposeAsync().AsTask()).Wait();
        }
    }

    static void Measure(RecycledList shelves)
    {
        var (process, times) = (Process.GetCurrentProcess(), new List<double>());
        var before = process.WorkingSet64;
        // Counts on four stories to a shelf: 1000 stories fill rows 0 to 249.
        var lastRow = Stories / 4 - 1;
        // Ends when the last row has a view, or after 6000 frames, which is 100 seconds at full
        // speed.
        while (times.Count < MostFrames && shelves.ViewOf(lastRow) is null)
        {
            InputQueue.Wheel(Screen.Size / 2, new(0, -NotchesPerFrame));
            times.Add(Frame());
        }

        // Process keeps the values that it has read. Without the refresh, the memory taken would
        // come out as 0.
        process.Refresh();
        times.Sort();
        var fetched = Directory.GetFiles(Path.Combine(Folders.Persistent, "images", "Story")).Length;
        Console.WriteLine($"{times.Count} frames, the slowest {times[^1]:0.0} ms; {fetched} covers had come by the last.");
        Figure.Report("Shelves not reached", lastRow - shelves.VisibleViews.Last().Index, 0, "");
        // Whole-number division picks an index in the sorted times: of 6000 frames, 5700 here and
        // 5940 below.
        Figure.Report("Without drawing: 95 of 100 frames within", times[times.Count * 95 / 100], 4, "ms");
        Figure.Report("Without drawing: 99 of 100 frames within", times[times.Count * 99 / 100], 4, "ms");
        Figure.Report("Memory taken on the way", (process.WorkingSet64 - before) / 1e6, 150, "MB");
    }

    static void WriteCovers(string media, int count)
    {
        var picture = Texture.Decode(File.ReadAllBytes(
            Path.Combine(SourceFolder.OfRepository()!, "Module/Home/Stories/Pictures/tree-land.svg")));
        // Encoded once and written under many names. The pictures are alike, but each name is an
        // address of its own and has to be fetched.
        var cover = picture.Scaled(600, 800).EncodePng();
        for (var id = 1; id <= count; id++)
            Files.Write(Path.Combine(media, $"{id}.png"), cover);
        for (var id = 1; id <= LargeCourse.Categories; id++)
            Files.Write(Path.Combine(media, MediaLayout.Thumbs, $"{id}.png"), cover);
    }

    public static void StartServices()
    {
        Catalogue.Sources = new SourceFolder(SourceFolder.OfRepository()!);
        // Must precede the write below, which goes to the packaged folder.
        Folders.Packaged = Folders.Persistent;
        Files.Write(Path.Combine(Folders.Packaged, "ab_info.json"), """{ "groups": [] }""");
        Testing.Stage.SkipTours(profileId: 1);
        new SceneObject(nameof(SupportSystem)).Add<SupportSystem>();
    }

    static RecycledList OpenHome()
    {
        StartServices();
        UserData.Profile.Id = 1;
        var database = DatabaseHelper.Instance.SQLManager;
        foreach (var table in ContentTables.All)
            database.CreateTable(table);
        SyncDataManager.Instance.Initialize();
        // Cover paths run from 1.png to 1000.png, matching the files of WriteCovers. Levels run
        // from 4 to 17.
        database.InsertAll(Enumerable.Range(1, Stories).Select(id =>
            new Story { id = id, name = $"{id}", levelId = 4 + id % 14, orderBy = id, coverPath = $"{id}.png" }));

        var (state, scene) = (new HomeStoryState(), new HomeStoryDependency(new CourseDataManager(), null, () => false));
        state.SetUp(scene);
        state.OnEnter(null);
        // Four seconds for the shelves to appear, outside the measurement. The controller must
        // exist by then.
        for (var frame = 0; frame < 240; frame++)
            Frame();
        return scene.StoryScreenController!.Owner.GetInChildren<RecycledList>()!;
    }

    /// <summary>Runs a frame, rests until the next one is due, and answers the milliseconds of work.</summary>
    public static double Frame()
    {
        var start = Stopwatch.GetTimestamp();
        FrameLoop.Step(FrameSeconds);

        // As drawing would, this makes the engine sort the scenery and place it.
        Input.ObjectsAt(Screen.Size / 2);
        var work = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // Work of 5 ms leaves a rest of about 11.7 ms. Work of 20 ms leaves none, and Math.Max
        // keeps the negative rest from Thread.Sleep, which would throw.
        Thread.Sleep(TimeSpan.FromMilliseconds(Math.Max(FrameSeconds * 1000 - work, 0)));
        return work;
    }
}

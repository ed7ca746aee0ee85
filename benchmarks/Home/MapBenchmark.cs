/*
 * Measures frame times while the wheel turns from the start of a lesson map to its end. Run writes
 * the covers, starts a server and sets the lesson address before OpenMap builds the map, since the
 * map's pictures come from there. Measure then turns the wheel until the last lesson is in view or
 * the frames run out. Services and the pace of the frames come from HomeBenchmark.
 */
using Pivran.Config;
using Pivran.Server;
using Pivran.UI.Lesson;

namespace Pivran.Benchmarks;

/// <summary>
/// Turns the wheel along a map of a thousand lessons in real time, with Zur, the falling snow and the scenery all moving.
/// The lessons share as many covers as the course has, which come from a server in this process.
/// </summary>
static class MapBenchmark
{
    const int Lessons = 1000, Covers = 42, SnowyStage = 5, MostFrames = 6000;
    const float NotchesPerFrame = 1;

    public static void Run()
    {
        var media = Path.Combine(Folders.Persistent, "media");
        WriteCovers(media);
        var server = Task.Run(() => ContentServer.StartAsync(new ServerOptions(Folders.Persistent, [media]))).Result;
        try
        {
            CourseInstallConfig.LessonThumbBaseURL = server.Address + MediaLayout.Root;
            Measure(OpenMap());
        }
        finally
        {
            Task.Run(() => server.DisposeAsync().AsTask()).Wait();
        }
    }

    static void Measure(MapLessonController map)
    {
        List<double> times = [];
        // Lesson indexes run from 0 to 1000, so Lessons is itself the index of the last one.
        while (times.Count < MostFrames && !map.IsInView(Lessons))
        {
            InputQueue.Wheel(Screen.Size / 2, new(0, -NotchesPerFrame));
            times.Add(HomeBenchmark.Frame());
        }

        times.Sort();
        Console.WriteLine($"{times.Count} frames, the slowest {times[^1]:0.0} ms.");
        Figure.Report("Ends not reached", map.IsInView(Lessons) ? 0 : 1, 0, "");
        Figure.Report("Without drawing: 95 of 100 frames within", times[times.Count * 95 / 100], 4, "ms");
    }

    static void WriteCovers(string media)
    {
        var picture = Texture.Decode(File.ReadAllBytes(
            Path.Combine(SourceFolder.OfRepository()!, "Module/Home/Lessons/Popups/farm-card.svg")));
        var cover = picture.Scaled(600, 600).EncodePng();
        // Numbers start at 0 here, because OpenMap names the covers by a remainder: 0.png to
        // 41.png.
        for (var number = 0; number < Covers; number++)
            Files.Write(Path.Combine(media, $"{number}.png"), cover);
    }

    static MapLessonController OpenMap()
    {
        HomeBenchmark.StartServices();
        var creation = Catalogue.Create(MapLessonController.Template);
        // The template is created while frames run, so blocking on the task here could wait for
        // ever. Once it is completed, Result returns at once.
        while (!creation.IsCompleted)
            HomeBenchmark.Frame();

        var map = creation.Result.Require<MapLessonController>();
        // One more than Lessons, to include index 0. Indexes 0 and 1 are open and the rest locked;
        // index 1000 gets 34.png, as 1000 % 42 is 34.
        var lessons = Enumerable.Range(0, Lessons + 1).Select(index =>
            new LessonItemData { Index = index, ID = index, IsLock = index > 1, PathSprite = $"{index % Covers}.png" });
        map.SetData(new() { StageOrder = SnowyStage, CurrentLessonIndex = 1, ListLessonItemData = [.. lessons] }, onDone: null);
        // Keeps the loading of the scenery out of the measured frames.
        while (!map.IsLoadDoneDecor)
            HomeBenchmark.Frame();
        return map;
    }
}

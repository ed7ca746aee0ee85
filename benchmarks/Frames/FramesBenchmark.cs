using System.Diagnostics;

namespace Pivran.Benchmarks;

/// <summary>What a busy scene costs in a real window of 1280 x 720.</summary>
static class FramesBenchmark
{
    const double FrameSeconds = 1.0 / 60;
    const int WarmUp = 120, Frames = 600;

    public static void Run()
    {
        using var window = new Window("Frames");
        BusyScene.Build();
        window.Step(0);
        var process = Process.GetCurrentProcess();
        Figure.Report("From the start to the first complete picture", (DateTime.Now - process.StartTime).TotalSeconds, 1.5, "s");
        Figure.Report("Memory by then", process.PeakWorkingSet64 / 1e6, 250, "MB");

        for (var i = 0; i < WarmUp; i++) window.Step(FrameSeconds);
        var undrawn = Figure.Within(0.95, Frames, () => FrameLoop.Step(FrameSeconds));
        Figure.Report("Without drawing: 95 of 100 frames within", undrawn, 4, "ms");
        var drawn = Figure.Within(0.5, Frames, () => window.Step(FrameSeconds));
        Figure.Report("Drawn as well: half of the frames within", drawn, 20, "ms");

        Clock.TimeScale = 0;
        for (var i = 0; i < WarmUp; i++) window.Step(FrameSeconds);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < WarmUp; i++) window.Step(FrameSeconds);
        var allocated = GC.GetAllocatedBytesForCurrentThread() - before;
        Figure.Report("Allocated in a frame in which nothing changes", allocated / (double)WarmUp, 0, "bytes");
    }
}

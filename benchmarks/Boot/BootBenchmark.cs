using System.Diagnostics;

namespace Pivran.Benchmarks;

/// <summary>The real program, from the start of its process: once on an empty data folder, and then again.</summary>
static class BootBenchmark
{
    const int LaterStarts = 5;
    static readonly TimeSpan Patience = TimeSpan.FromSeconds(60);

    public static void Run()
    {
        var first = Start();
        var later = Enumerable.Range(0, LaterStarts).Select(_ => Start()).ToList();
        Figure.Report("First start: the first picture", first.Picture, 1.5, "s");
        Figure.Report("First start: the loading screen", first.LoadingScreen, 1.5, "s");
        Figure.Report("First start: the end of the boot, with all downloads", first.Booted, 60, "s");
        Figure.Report("Later starts: the first picture (median)", Median(later.Select(start => start.Picture)), 1.5, "s");
        Figure.Report("Later starts: the loading screen (median)", Median(later.Select(start => start.LoadingScreen)), 1.5, "s");
        Figure.Report("Later starts: the end of the boot (median)", Median(later.Select(start => start.Booted)), 2.5, "s");
    }

    static double Median(IEnumerable<double> times) => times.Order().ElementAt(LaterStarts / 2);

    static (double Picture, double LoadingScreen, double Booted) Start()
    {
        var here = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(here.Parent!.Parent!.FullName, "Desktop", here.Name, "Pivran.Desktop");
        var watch = Stopwatch.StartNew();
        using var process = Process.Start(new ProcessStartInfo(program)
        {
            RedirectStandardOutput = true,
            Environment = { ["PIVRAN_DATA"] = Folders.Persistent },
        })!;
        using var hung = new Timer(_ => process.Kill(), null, Patience, Timeout.InfiniteTimeSpan);

        List<(string Line, double Seconds)> heard = [];
        double When(string words)
        {
            while (!heard.Exists(entry => entry.Line.Contains(words)))
            {
                var line = process.StandardOutput.ReadLine()
                    ?? throw new DisplayException($"The program never said \"{words}\".");
                heard.Add((line, watch.Elapsed.TotalSeconds));
            }

            return heard.Find(entry => entry.Line.Contains(words)).Seconds;
        }

        var times = (When("first picture is drawn"), When("loading screen is drawn"), When("State completed successfully"));
        Close(process);
        return times;
    }

    /// <summary>In order, as a family would: the next start profits from what this one saves as it ends.</summary>
    static void Close(Process process)
    {
        if (OperatingSystem.IsWindows())
            process.CloseMainWindow();
        else
            Process.Start("kill", [$"{process.Id}"]).Dispose();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
    }
}

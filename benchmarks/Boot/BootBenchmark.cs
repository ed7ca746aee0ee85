namespace Pivran.Benchmarks;

/// <summary>The real program, from the start of its process: once on an empty data folder, and then again.</summary>
static class BootBenchmark
{
    const int LaterStarts = 5;

    sealed record Costs(double Picture, double LoadingScreen, double Booted, double Home, double Processor, double Memory);

    public static void Run()
    {
        var first = Start();
        var later = Enumerable.Range(0, LaterStarts).Select(_ => Start()).ToList();
        Figure.Report("First start: the first picture", first.Picture, 1, "s");
        Figure.Report("First start: the loading screen", first.LoadingScreen, 1.2, "s");
        Figure.Report("First start: the end of the boot, with all downloads", first.Booted, 60, "s");
        Figure.Report("Later starts: the first picture (median)", Median(later.Select(start => start.Picture)), 1, "s");
        Figure.Report("Later starts: the loading screen (median)", Median(later.Select(start => start.LoadingScreen)), 1.2, "s");
        Figure.Report("Later starts: the end of the boot (median)", Median(later.Select(start => start.Booted)), 1.8, "s");
        Figure.Report("Later starts: the story feed is filled (median)", Median(later.Select(start => start.Home)), 1.8, "s");

        // Unlike the times, these say something on a busy computer too.
        Figure.Report("Until then: processor time, program and server (least)", later.Min(start => start.Processor), 5, "s");
        Figure.Report("Until then: memory, program and server (median)", Median(later.Select(start => start.Memory)), 400, "MB");
    }

    static double Median(IEnumerable<double> times) => times.Order().ElementAt(LaterStarts / 2);

    static Costs Start()
    {
        using var program = new RunningProgram();
        var (picture, loadingScreen) =
            (program.WhenLogged("first picture is drawn"), program.WhenLogged("loading screen is drawn"));
        var (booted, home) = (program.WhenLogged(RunningProgram.BootEnd), program.WhenLogged("The feed is filled"));
        var (processor, memory) = program.UsedWithServer();
        return new(picture, loadingScreen, booted, home, processor, memory);
    }
}

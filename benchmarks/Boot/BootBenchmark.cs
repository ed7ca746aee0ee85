namespace Pivran.Benchmarks;

/// <summary>The real program, from the start of its process: once on an empty data folder, and then again.</summary>
static class BootBenchmark
{
    const int LaterStarts = 5;

    sealed record Times(double Picture, double LoadingScreen, double Booted, double Home);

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
        Figure.Report("Later starts: the story feed is filled (median)", Median(later.Select(start => start.Home)), 2, "s");
    }

    static double Median(IEnumerable<double> times) => times.Order().ElementAt(LaterStarts / 2);

    static Times Start()
    {
        using var program = new RunningProgram();
        return new(program.WhenLogged("first picture is drawn"), program.WhenLogged("loading screen is drawn"),
            program.WhenLogged(RunningProgram.BootEnd), program.WhenLogged("The feed is filled"));
    }
}

using System.Diagnostics;

namespace Pivran.Benchmarks;

/// <summary>Measures, and prints a figure beside its limit.</summary>
static class Figure
{
    public static bool AnyMissed { get; private set; }

    public static void Report(string what, double value, double limit, string unit) =>
        Print(what, value, unit, $"limit {limit,-5}", isMissed: value > limit);

    public static void ReportAtLeast(string what, double value, double least, string unit) =>
        Print(what, value, unit, $"least {least,-5}", isMissed: value < least);

    /// <summary>The milliseconds within which that share of the runs ends.</summary>
    public static double Within(double share, int runs, Action run)
    {
        var times = new double[runs];
        for (var i = 0; i < runs; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            times[i] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }

        Array.Sort(times);
        return times[(int)Math.Ceiling(share * runs) - 1];
    }

    static void Print(string what, double value, string unit, string limit, bool isMissed)
    {
        AnyMissed |= isMissed;
        Console.WriteLine($"{what,-56} {value,9:0.000} {unit,-5} {limit} {(isMissed ? "MISSED" : "met")}");
    }
}

using System.Diagnostics;

namespace Pivran.Benchmarks;

/// <summary>The real program on its home: left alone, and under a pointer that xdotool keeps moving.</summary>
static class IdleBenchmark
{
    const int Seconds = 10, MovesPerSecond = 10;

    public static void Run()
    {
        using var program = new RunningProgram();
        program.WhenLogged(RunningProgram.BootEnd);

        // Until the covers have loaded and the greeting is over.
        Thread.Sleep(TimeSpan.FromSeconds(15));
        var idle = program.CoresDuring(() => Thread.Sleep(TimeSpan.FromSeconds(Seconds)));
        var moving = program.CoresDuring(MovePointer);

        Console.WriteLine($"Cores: {idle:0.00} left alone, {moving:0.00} with a moving pointer");
        Figure.Report("Left alone, as a share of a moving pointer", idle / moving, 0.7, "");
    }

    static void MovePointer()
    {
        var moves = Enumerable.Range(0, Seconds * MovesPerSecond)
            .SelectMany(move => new[] { "mousemove", $"{300 + move}", "300", "sleep", $"{1.0 / MovesPerSecond}" });
        using var xdotool = Process.Start("xdotool", moves);
        xdotool.WaitForExit();
    }
}

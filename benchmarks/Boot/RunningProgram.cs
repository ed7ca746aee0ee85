using System.Diagnostics;

namespace Pivran.Benchmarks;

/// <summary>The published program as a process of its own, on the benchmark's data folder.</summary>
sealed class RunningProgram : IDisposable
{
    public const string BootEnd = "State completed successfully";

    static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>What a family is handed is compiled ahead of time, and starts much sooner than an ordinary build.</summary>
    static readonly Lazy<string> Published = new(Publish);

    readonly Stopwatch watch;
    readonly List<(string Line, double Seconds)> logged = [];
    readonly Process process;
    readonly Timer hung;

    public RunningProgram()
    {
        var program = Published.Value;

        // A new family would first be asked for its child. In a window, every computer draws as many pixels.
        Preferences.SetInt("host_children", 1);
        Preferences.SetInt("window_is_small", 1);
        Preferences.Save();
        watch = Stopwatch.StartNew();
        process = Process.Start(new ProcessStartInfo(program)
        {
            RedirectStandardOutput = true,
            Environment = { ["PIVRAN_DATA"] = Folders.Persistent, ["PIVRAN_LOG"] = "terminal" },
        })!;
        hung = new Timer(_ => process.Kill(), null, Patience, Timeout.InfiniteTimeSpan);
    }

    /// <summary>Seconds from the start of the process to the first log line with these words. Waits for it.</summary>
    public double WhenLogged(string words)
    {
        while (!logged.Exists(entry => entry.Line.Contains(words)))
        {
            var line = process.StandardOutput.ReadLine() ?? throw new DisplayException($"The program never said \"{words}\".");
            logged.Add((line, watch.Elapsed.TotalSeconds));
        }

        return logged.Find(entry => entry.Line.Contains(words)).Seconds;
    }

    /// <summary>How many cores the program keeps busy meanwhile.</summary>
    public double CoresDuring(Action meanwhile)
    {
        process.Refresh();
        var used = process.TotalProcessorTime;
        var began = watch.Elapsed;
        meanwhile();
        process.Refresh();
        return (process.TotalProcessorTime - used) / (watch.Elapsed - began);
    }

    /// <summary>The processor seconds and the megabytes that the program and its server have taken so far.</summary>
    public (double Seconds, double Megabytes) UsedWithServer()
    {
        var folder = Path.Combine(Path.GetDirectoryName(Published.Value)!, "program");
        var servers = Process.GetProcessesByName("Pivran.Server")
            .Where(server => Path.GetDirectoryName(server.MainModule?.FileName) == folder);
        process.Refresh();
        Process[] both = [process, servers.Single()];
        return (both.Sum(each => each.TotalProcessorTime.TotalSeconds), both.Sum(each => each.WorkingSet64) / 1e6);
    }

    /// <summary>Closes it in order, as a family would: the next start profits from what this one saves as it ends.</summary>
    public void Dispose()
    {
        if (OperatingSystem.IsWindows())
            process.CloseMainWindow();
        else
            Process.Start("kill", [$"{process.Id}"]).Dispose();
        process.StandardOutput.ReadToEnd();
        process.WaitForExit();
        hung.Dispose();
        process.Dispose();
    }

    static string Publish()
    {
        var folder = Path.Combine(Testing.TestServer.Repository, "artifacts", "published");
        var project = Path.Combine(Testing.TestServer.Repository, "src", "Desktop");
        Console.WriteLine("The program is published first. This takes some minutes.");
        using var publishing = Process.Start(
            "dotnet", ["publish", project, "-c", "Release", "--use-current-runtime",
                "--self-contained", "-o", folder, "-v", "q"]);
        publishing.WaitForExit();
        return publishing.ExitCode == 0
            ? Path.Combine(folder, "Pivran")
            : throw new IOException("Publishing has failed.");
    }
}

using System.ComponentModel;
using System.Diagnostics;

namespace Pivran.Engine;

/// <summary>
/// One run of the ffmpeg program, which encodes and decodes all films. Use only options that its builds since 2018 know.
/// Disposing ends the run, and so does the end of this program: even after a crash its pipes close, and ffmpeg stops by itself.
/// </summary>
public sealed class Ffmpeg : IDisposable
{
    const int KeptErrorLines = 4;

    static readonly HashSet<Ffmpeg> running = [];

    readonly Process process;
    readonly Task<string> errors;

    static Ffmpeg()
    {
        AppDomain.CurrentDomain.ProcessExit += (_, _) => EndAll();
        Runtime.OnReset(() =>
        {
            EndAll();
            Location = Find();
        });
    }

    Ffmpeg(Process process)
    {
        this.process = process;
        Input = process.StandardInput.BaseStream;
        Output = process.StandardOutput.BaseStream;
        errors = ReadLastLines(process.StandardError);
        lock (running) running.Add(this);
    }

    /// <summary>The program's file: beside this program, or else on the PATH. Null where it is not installed.</summary>
    public static string? Location { get; set; } = Find();

    /// <summary>How many runs have not been disposed yet.</summary>
    public static int RunningCount
    {
        get
        {
            lock (running) return running.Count;
        }
    }

    /// <summary>What the arguments call "pipe:0".</summary>
    public Stream Input { get; }

    /// <summary>What the arguments call "pipe:1".</summary>
    public Stream Output { get; }

    /// <summary>Safe on any thread. The arguments never pass through a shell.</summary>
    /// <exception cref="IOException">The program is not installed or does not start.</exception>
    public static Ffmpeg Start(IEnumerable<string> arguments)
    {
        var start = new ProcessStartInfo(Location ?? throw new FileNotFoundException("ffmpeg is not installed."),
            ["-hide_banner", "-nostdin", "-loglevel", "error", "-y", .. arguments])
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            CreateNoWindow = true,
        };
        try
        {
            return new(Process.Start(start)!);
        }
        catch (Win32Exception failure)
        {
            throw new IOException($"ffmpeg does not start: {failure.Message}", failure);
        }
    }

    /// <summary>The arguments that read a local file as MP4 and as nothing else, whatever its name or content says.</summary>
    public static string[] Mp4Input(string path) => ["-protocol_whitelist", "file", "-f", "mp4", "-i", FileAddress(path)];

    /// <summary>A path in a form that cannot be taken for an option or a protocol.</summary>
    public static string FileAddress(string path) => $"file:{Path.GetFullPath(path)}";

    /// <summary>Closes the input and blocks until the run has ended.</summary>
    /// <exception cref="IOException">It has failed. The message holds its last words.</exception>
    public void Finish()
    {
        CloseInput();
        process.WaitForExit();
        if (process.ExitCode != 0)
            throw new IOException($"ffmpeg ended with code {process.ExitCode}. {errors.Result}".TrimEnd());
    }

    /// <summary>Safe on any thread: whoever is reading or writing gets the end of the stream or an exception.</summary>
    public void Dispose()
    {
        lock (running)
            if (!running.Remove(this)) return;

        process.Kill();
        process.WaitForExit();
        CloseInput();
        Output.Dispose();
    }

    static string? Find()
    {
        var name = OperatingSystem.IsWindows() ? "ffmpeg.exe" : "ffmpeg";
        var onPath = (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator);
        return onPath.Where(Path.IsPathFullyQualified).Prepend(AppContext.BaseDirectory)
            .Select(folder => Path.Combine(folder, name)).FirstOrDefault(File.Exists);
    }

    static void EndAll()
    {
        Ffmpeg[] all;
        lock (running) all = [.. running];
        foreach (var run in all) run.Dispose();
    }

    /// <summary>Somebody must keep reading, or ffmpeg would stall once that pipe is full.</summary>
    static async Task<string> ReadLastLines(StreamReader reader)
    {
        Queue<string> lines = [];
        using (reader)
        {
            while (await reader.ReadLineAsync().ConfigureAwait(false) is { } line)
            {
                lines.Enqueue(line);
                if (lines.Count > KeptErrorLines) lines.Dequeue();
            }
        }

        return string.Join(' ', lines);
    }

    void CloseInput()
    {
        try
        {
            Input.Dispose();
        }
        catch (IOException)
        {
            // ffmpeg has stopped reading; its exit code says why.
        }
    }
}

using Pivran.Diagnostics;

namespace Pivran.Desktop;

/// <summary>
/// Writes the log of the process while it lives: all of it to Logs/program.log, which holds some twenty minutes, and warnings and
/// errors to Logs/errors.log too, where they last for weeks, without what is private.
/// </summary>
public sealed class ProgramLog : IDisposable
{
    readonly LogFile file = new("program.log"), errors = new("errors.log");

    /// <summary>The faults of this run, by hash code. One that comes in every frame must not push the older ones out.</summary>
    readonly HashSet<int> told = [];

    public ProgramLog() => Log.Written += Write;

    /// <summary>Shows entries of this level and above on the terminal, from now on.</summary>
    public static void ShowOnTerminal(LogLevel lowest) => Log.Written += entry =>
    {
        if (entry.Level >= lowest)
            (entry.Level >= LogLevel.Warning ? Console.Error : Console.Out).WriteLine(entry.Text);
    };

    public void Dispose()
    {
        Log.Written -= Write;
        file.Dispose();
        errors.Dispose();
    }

    void Write(LogEntry entry)
    {
        var line = $"{entry.Level,-11} {entry.Text}";
        file.Write(line);
        if (entry.Level >= LogLevel.Warning && IsNew(line))
            errors.Write(Family.HideNames(PrivateData.Scrub(line)));
    }

    bool IsNew(string line)
    {
        lock (told)
            return told.Add(line.GetHashCode());
    }
}

namespace Pivran.Desktop;

/// <summary>Writes the log of the process to Logs/program.log while it lives.</summary>
public sealed class ProgramLog : IDisposable
{
    public const string FileName = "program.log";

    readonly LogFile file = new(FileName);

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
    }

    void Write(LogEntry entry) => file.Write($"{entry.Level,-11} {entry.Text}");
}

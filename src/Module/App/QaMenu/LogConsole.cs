using System.Collections.Concurrent;

namespace Pivran.Support.Cheat;

/// <summary>
/// Shows the latest lines of the log while it is active. It takes no touches, so the program can be used under it.
/// </summary>
public sealed class LogConsole : Component
{
    const int LongestLine = 160;

    /// <summary>Any thread may write to the log.</summary>
    readonly ConcurrentQueue<LogEntry> arrived = [];
    readonly Queue<(string Text, LogLevel Level)> latest = [];

    /// <summary>The oldest line first.</summary>
    [Scene] Text[] lines;
    [Scene] Color information, warning, error;

    protected override void OnEnable() => Log.Written += arrived.Enqueue;

    protected override void OnDisable() => Log.Written -= arrived.Enqueue;

    protected override void OnFrame()
    {
        if (arrived.IsEmpty)
            return;

        while (arrived.TryDequeue(out var entry))
        {
            foreach (var line in entry.Text.Split('\n', StringSplitOptions.RemoveEmptyEntries).Take(lines.Length))
                latest.Enqueue((line.Length > LongestLine ? line[..LongestLine] : line, entry.Level));
        }

        while (latest.Count > lines.Length)
            latest.Dequeue();

        foreach (var (label, line) in lines.Zip(latest))
        {
            label.Value = line.Text;
            label.Color = line.Level switch { LogLevel.Information => information, LogLevel.Warning => warning, _ => error };
        }
    }
}

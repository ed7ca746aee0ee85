using Newtonsoft.Json.Linq;

namespace Pivran.Diagnostics;

/// <summary>
/// Where crash reports and monitoring records end on a desktop: a file in the data folder, a JSON line for each, with what is
/// private hidden. Nothing leaves the machine.
/// </summary>
public sealed class DiagnosticsJournal : Component
{
    /// <summary>A journal of this size is set aside, in place of the one that was set aside before.</summary>
    const long LargestFile = 1024 * 1024;

    static readonly TaggedLog log = new("[DiagnosticsJournal]");

    [Scene] public WardelRuntimeConfiguration crashReports = new();

    readonly Lock gate = new();

    public static string FilePath => Path.Combine(Folders.Persistent, "diagnostics", "journal.jsonl");

    protected override void OnEnable()
    {
        Log.Written += Report;
        Monitoring.Recorded += Write;
    }

    protected override void OnDisable()
    {
        Log.Written -= Report;
        Monitoring.Recorded -= Write;
    }

    void Report(LogEntry entry)
    {
        if (entry.Level == LogLevel.Warning)
            Monitoring.AddLog(entry.Text);
        if (entry.Level < LogLevel.Error)
            return;

        Monitoring.AddError(entry.Text);
        if (crashReports.BeforeSend(new CrashReport(entry.Text, entry.Failure)) is { } report)
            Write(new { Kind = "crash", report.Message, report.Environment, report.User, report.Tags, report.Extras });
    }

    void Write(object record)
    {
        try
        {
            var line = JObject.FromObject(record);
            line.AddFirst(new JProperty("Time", Clock.UtcNow));
            lock (gate)
                Append(PrivateData.Mask(line));
        }
        catch (Exception error)
        {
            // A warning or an error would only come back here.
            log.Info($"Cannot write: {error.Message}");
        }
    }

    static void Append(string line)
    {
        var file = new FileInfo(FilePath);
        file.Directory!.Create();
        if (file is { Exists: true, Length: > LargestFile })
            File.Move(FilePath, Path.ChangeExtension(FilePath, ".old.jsonl"), overwrite: true);
        File.AppendAllLines(FilePath, [line]);
    }
}

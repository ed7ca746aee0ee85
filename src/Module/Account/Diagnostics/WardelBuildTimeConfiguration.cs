namespace Pivran.Diagnostics;

/// <summary>Drops crash reports that are too short to say anything.</summary>
[Scene]
public class WardelBuildTimeConfiguration
{
    [Scene] public int minCharacterEvent;

    /// <summary>The report as it is to be sent, or null when it is dropped.</summary>
    public virtual CrashReport? BeforeSend(CrashReport report)
    {
        string?[] texts = [report.Exception?.Message, report.Logger, report.Message];
        return texts.Any(text => text?.Length <= minCharacterEvent) ? null : report;
    }
}

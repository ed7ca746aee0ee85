using System.Text;
using System.Text.RegularExpressions;
using Newtonsoft.Json.Linq;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.StoryTool;

// The members are spelled as the report files have them.
public sealed record JsonPage(int page_number, int page_font_size, List<JsonIssue> issues);

public sealed record JsonIssue(string type, int block, string text, string outside,
    SerializableBoundingBox server_boundingbox, SerializableBoundingBox client_boundingbox, int offset);

public sealed record SerializableBoundingBox(float[] position, float[] size)
{
    public SerializableBoundingBox(Rect box) : this([box.Left, box.Bottom], [box.Width, box.Height]) { }
}

public sealed record IconIssue(int page, int block_index, string block_text, string reason);

/// <summary>The JSON text that a check gives.</summary>
public static partial class StoryReport
{
    /// <param name="findings">Its members follow those that every report has.</param>
    public static string Write(DataStory story, string testType, string storyType, int pagesWithIssues, object findings)
    {
        var report = JObject.FromObject(new
        {
            story_title = story.Title,
            test_type = testType,
            lesson_id = int.TryParse(story.Id, out var lesson) ? lesson : 0,
            story_id = int.TryParse(story.StoryId, out var id) ? id : 0,
            story_type = storyType,
            page_has_issues_count = pagesWithIssues,
        });
        report.Merge(JObject.FromObject(findings));
        return report.ToString();
    }

    /// <summary>A report whose count cannot be read is taken to have issues.</summary>
    public static bool ReportHasIssues(string? report, out int issueCount) =>
        int.TryParse(PageCount().Match(report ?? "").Groups[1].Value, out issueCount)
            ? issueCount > 0
            : !string.IsNullOrEmpty(report);

    [GeneratedRegex("\"page_has_issues_count\":\\s*([0-9]*)")]
    private static partial Regex PageCount();
}

/// <summary>Writes the reports of a story that has problems into one file.</summary>
public static class StoryToolReportLogger
{
    /// <summary>File systems take 255 bytes; the file is first written under a longer name.</summary>
    const int LongestNameInBytes = 200;

    static readonly TaggedLog log = new("[StoryToolReportLogger]");

    public static string REPORT_ROOT_PATH => Path.Combine(Folders.Persistent, "story_test_reports");

    public static void SaveReports(DataStory story, IReadOnlyList<string> jsonReports)
    {
        if (jsonReports is [])
            return;

        var name = $"{SanitizeFileName(story.StoryId)}_{SanitizeFileName(story.Id)}_{SanitizeFileName(story.Title)}";
        while (Encoding.UTF8.GetByteCount(name) > LongestNameInBytes || char.IsHighSurrogate(name[^1]))
            name = name[..^1];

        var path = Path.Combine(REPORT_ROOT_PATH, $"{name}.json");
        Files.Write(path, $"[{string.Join(',', jsonReports)}]");
        log.Info($"Saved reports to {path}");
    }

    public static string SanitizeFileName(string? input, int maxLength = 150)
    {
        var name = string.Join('_', (input ?? "").Split(Path.GetInvalidFileNameChars())).Trim().Trim('.', ' ');
        return name == "" ? "untitled" : name[..Math.Min(name.Length, maxLength)];
    }
}

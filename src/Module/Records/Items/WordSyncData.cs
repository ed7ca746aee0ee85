using Newtonsoft.Json;

namespace Pivran.Manager.Home.Story;

/// <summary>One narrated word: when it is spoken, and its first and last character in the text.</summary>
public sealed record WordSyncData
{
    public string Word { get; set; } = "";
    public int StartTimeMs { get; set; }
    public int EndTimeMs { get; set; }
    public int IndexStart { get; set; }
    public int IndexEnd { get; set; }
}

/// <summary>The JSON form of <see cref="WordSyncData"/>.</summary>
public sealed record WordSyncRaw(string? w, int s, int e, int? ts, int? te);

public static class WordSyncParser
{
    /// <summary>For lists of stories: bad timings cost their story the highlighting of its title, and nothing more.</summary>
    public static List<WordSyncData> ParseOrNone(string? json)
    {
        const int LongestTitle = 1000;
        try
        {
            var words = ParseTitleSyncData(json);
            return words.TrueForAll(word => word.IndexStart < LongestTitle)
                ? words
                : throw new JsonException("A word lies far outside the title.");
        }
        catch (Exception error) when (error is JsonException or OverflowException)
        {
            DebugPivran.LogWarning(() => $"Failed to parse sync data: {error.Message}");
            return [];
        }
    }

    /// <summary>No text gives no words; a text that is not a JSON array of timings throws.</summary>
    public static List<WordSyncData> ParseTitleSyncData(string? json)
    {
        if (string.IsNullOrEmpty(json)) return [];

        var entries = JsonConvert.DeserializeObject<List<WordSyncRaw>>(json) ?? [];
        if (entries.Exists(raw => raw is null)) throw new JsonException("A timing is null.");

        return entries.ConvertAll(raw => new WordSyncData
        {
            Word = raw.w ?? "",
            StartTimeMs = raw.s,
            EndTimeMs = raw.e,
            IndexStart = raw.ts ?? 0,
            IndexEnd = raw.te ?? 0,
        });
    }
}

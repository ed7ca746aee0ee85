/*
 * Carries the content addresses as JSON with short keys, both from the course manifest and in the
 * copy that CourseInstallConfig saves in the preferences. A changed key would therefore also leave
 * that address null when an older saved copy is read. CourseInstallConfig.Copy must list any new
 * property.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>The base address of each kind of content.</summary>
public sealed class PathDownload
{
    [JsonProperty("w_b")] public string? PathWordBundle { get; set; }
    [JsonProperty("s")] public string? PathStoryBundle { get; set; }
    [JsonProperty("ac")] public string? PathActivityZip { get; set; }
    [JsonProperty("au")] public string? AudioUrl { get; set; }
    [JsonProperty("s_t")] public string? PathStoryThumb { get; set; }
    [JsonProperty("l_t")] public string? PathLessonThumb { get; set; }
    [JsonProperty("g_t")] public string? PathGameThumb { get; set; }
    [JsonProperty("au_t")] public string? PathAudioBookThumb { get; set; }
    [JsonProperty("v")] public string? VideoUrl { get; set; }
    [JsonProperty("v_t")] public string? PathVideoThumb { get; set; }
    [JsonProperty("c_t")] public string? PathCategoryThumb { get; set; }
    [JsonProperty("g_b")] public string? PathGameBundle { get; set; }
}

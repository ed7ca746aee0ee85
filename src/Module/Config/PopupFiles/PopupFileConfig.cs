using Newtonsoft.Json;

namespace Pivran.Config;

/// <summary>The pictures and texts of one popup, each by language key ("vi", "en", "ms", "th").</summary>
public class PopupFileConfig
{
    public Dictionary<string, string>? image { get; set; }
    public Dictionary<string, string>? title { get; set; }
    [JsonProperty("description")] public Dictionary<string, string>? desc { get; set; }
    public Dictionary<string, string>? content { get; set; }
    [JsonProperty("cta")] public Dictionary<string, string>? cta_button { get; set; }
}

/// <summary>The e-mail popup has a second view, which thanks the parent.</summary>
public sealed class PopupSelectEmailFileConfig : PopupFileConfig
{
    public Dictionary<string, string>? image_success { get; set; }
    public Dictionary<string, string>? title_success { get; set; }
    public Dictionary<string, string>? content_success { get; set; }
    [JsonProperty("cta_success")] public Dictionary<string, string>? cta_button_success { get; set; }
}

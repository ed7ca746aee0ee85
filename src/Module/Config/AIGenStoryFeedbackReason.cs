using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Config;

/// <summary>One reason that the feedback popup offers.</summary>
public sealed class AIGenStoryFeedbackReason
{
    [JsonProperty("id")] public string? Id { get; set; }

    /// <summary>A text, or an object that holds one for each language code.</summary>
    [JsonProperty("text")] public JToken? TextToken { get; set; }

    /// <summary>The text in the language of the screens, else in Vietnamese, else the first there is.</summary>
    public string GetText() => TextToken switch
    {
        JValue { Value: string text } => text,
        JObject texts =>
            Candidates(texts).Select(value => (string?)value).FirstOrDefault(text => !string.IsNullOrEmpty(text)) ?? "",
        _ => "",
    };

    static IEnumerable<JToken?> Candidates(JObject texts) =>
    [
        texts.GetValue(Languages.Selected.Code, StringComparison.OrdinalIgnoreCase),
        texts.GetValue("vi", StringComparison.OrdinalIgnoreCase),
        .. texts.PropertyValues(),
    ];
}

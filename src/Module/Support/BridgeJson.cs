using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge;

/// <summary>JSON as the host means it.</summary>
public static class BridgeJson
{
    // Left to itself, the reader turns texts that look like dates into dates and gives them back in another form.
    static readonly JsonSerializerSettings TextsStayTexts = new() { DateParseHandling = DateParseHandling.None };

    public static JToken Parse(string json) => JsonConvert.DeserializeObject<JToken>(json, TextsStayTexts) ?? JValue.CreateNull();

    /// <summary>The envelope in a text, or null when the text holds none. A payload of JSON null reads as no payload.</summary>
    public static NativeBridgeData? ReadEnvelope(string json)
    {
        try
        {
            if (Parse(json) is not JObject envelope)
                return null;

            var payload = envelope["payload"] is { Type: not JTokenType.Null } value ? value : null;
            var expectsReply = envelope["response"] is JValue { Value: true };
            return new NativeBridgeData((string?)envelope["id"], (string?)envelope["type"], expectsReply, payload);
        }
        catch (Exception error) when (error is JsonException or ArgumentException)
        {
            return null;
        }
    }

    public static string WriteEnvelope(string id, string type, bool response, object? payload) =>
        JsonConvert.SerializeObject(new { id, type, response, payload });
}

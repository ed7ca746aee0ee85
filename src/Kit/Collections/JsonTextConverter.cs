using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Pivran;

/// <summary>For a text that holds JSON: where the JSON stands there itself, it is read as its text instead of failing.</summary>
public sealed class JsonTextConverter : JsonConverter<string>
{
    public override string? ReadJson(JsonReader reader, Type type, string? existing, bool hasValue, JsonSerializer serializer)
    {
        var token = JToken.Load(reader);
        return token is JValue ? (string?)token : token.ToString(Formatting.None);
    }

    public override void WriteJson(JsonWriter writer, string? value, JsonSerializer serializer) => writer.WriteValue(value);
}

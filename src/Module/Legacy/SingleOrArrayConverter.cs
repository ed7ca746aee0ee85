using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

/// <summary>Reads a list from JSON that may hold an array, one object, or null.</summary>
public sealed class SingleOrArrayConverter : JsonConverter
{
    public override bool CanWrite => false;

    public override bool CanConvert(Type objectType) =>
        objectType.IsGenericType && objectType.GetGenericTypeDefinition() == typeof(List<>);

    public override object ReadJson(JsonReader reader, Type objectType, object? existingValue, JsonSerializer serializer)
    {
        var value = JToken.Load(reader);
        IEnumerable<JToken> items = value.Type switch
        {
            JTokenType.Array => value,
            JTokenType.Object => [value],
            JTokenType.Null or JTokenType.None => [],
            _ => throw new JsonSerializationException(
                $"Token không mong muốn khi đọc JSON. Mong đợi Object hoặc Array, nhận được {value.Type}."),
        };

        // Item by item: asking the serializer for the whole list would come back here when the converter is one of its own.
        var list = (System.Collections.IList)Activator.CreateInstance(objectType)!;
        foreach (var item in items) list.Add(item.ToObject(objectType.GenericTypeArguments[0], serializer));
        return list;
    }

    public override void WriteJson(JsonWriter writer, object? value, JsonSerializer serializer) =>
        throw new NotImplementedException("The serializer writes lists by itself.");
}

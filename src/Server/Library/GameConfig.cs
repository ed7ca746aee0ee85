using System.Text;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pivran.Server;

/// <summary>The JSON that a game of the library reads, with checks of what would puzzle a child.</summary>
/// <param name="Place">Its file, or the line of the source in which it stands.</param>
sealed record GameConfig(string Text, string Place)
{
    public JsonNode Parse()
    {
        try
        {
            return JsonNode.Parse(Text, documentOptions: new() { AllowTrailingCommas = true })
                ?? throw new SourceException(Place, "The configuration is empty.");
        }
        catch (JsonException error)
        {
            throw new SourceException(Sources.PlaceIn(Place, (int)error.LineNumber.GetValueOrDefault() + 1),
                $"The configuration is no JSON: {error.Message.Split(" LineNumber:")[0]}");
        }
    }

    /// <summary>Two equal buttons would stand there, and one of them would be wrong.</summary>
    public void EnsureNoAnswerIsRightAndWrong()
    {
        var clashes =
            from question in Objects()
            let answers = question.Item.SelectMany(list => AnswersIn(list.Value).Select(answer => (answer, List: list.Key))).ToList()
            from right in answers
            from wrong in answers
            where right.answer == wrong.answer && right.List.Contains("right") && IsForWrongAnswers(wrong.List)
            select new SourceException(question.Place,
                $"\"{right.answer}\" stands in \"{right.List}\" and in \"{wrong.List}\" of one question.");
        new Mistakes(clashes).Throw();
    }

    /// <summary>A letter that no sound has would be missing from the word that the child builds.</summary>
    public void EnsureSoundsSpellTheirWord(LibraryWord[] words)
    {
        var mistakes = new Mistakes();
        foreach (var (item, place) in Objects())
        {
            if (item["blending"] is JsonValue word && item["phonic"] is JsonArray sounds)
                mistakes.Try(() => Compare(word, sounds, place));
        }
        mistakes.Throw();

        void Compare(JsonValue whole, JsonArray sounds, string place)
        {
            string TextOf(JsonNode? id) => Array.Find(words, word => $"{word.Id}" == $"{id}")?.Text
                ?? throw new SourceException(place, $"{id} is no word: name one, such as \"@animals/cat\".");

            var (word, spelled) = (TextOf(whole), sounds.Select(TextOf).ToList());
            if (!Letters(word).SequenceEqual(Letters(string.Concat(spelled))))
                throw new SourceException(place, $"The sounds {string.Join(", ", spelled)} do not spell \"{word}\".");
        }

        static IEnumerable<char> Letters(string text) => text.ToLowerInvariant().Where(char.IsLetter).Order();
    }

    static bool IsForWrongAnswers(string list) => list.Contains("wrong") || list is "answer_w" or "answer_other";

    static IEnumerable<string> AnswersIn(JsonNode? field) => field switch
    {
        JsonArray list => list.SelectMany(AnswersIn),
        JsonValue answer when answer.TryGetValue<string>(out var word) => [word],
        _ => [],
    };

    /// <summary>All objects in it with their places. A node does not know its line, but a reader meets them in the same order.</summary>
    IEnumerable<(JsonObject Item, string Place)> Objects()
    {
        var items = ObjectsIn(Parse());
        var places = new List<string>();
        var open = new Stack<HashSet<string>>();
        var bytes = Encoding.UTF8.GetBytes(Text);
        var reader = new Utf8JsonReader(bytes, new() { AllowTrailingCommas = true });
        while (reader.Read())
        {
            var place = Sources.PlaceIn(Place, bytes.AsSpan(0, (int)reader.TokenStartIndex).Count((byte)'\n') + 1);
            switch (reader.TokenType)
            {
                case JsonTokenType.StartObject:
                    places.Add(place);
                    open.Push([]);
                    break;
                case JsonTokenType.EndObject:
                    open.Pop();
                    break;
                case JsonTokenType.PropertyName when !open.Peek().Add(reader.GetString()!):
                    throw new SourceException(place, $"\"{reader.GetString()}\" is given twice.");
            }
        }
        return items.Zip(places);
    }

    static IEnumerable<JsonObject> ObjectsIn(JsonNode? part) => part switch
    {
        JsonObject named => named.SelectMany(field => ObjectsIn(field.Value)).Prepend(named),
        JsonArray list => list.SelectMany(ObjectsIn),
        _ => [],
    };
}

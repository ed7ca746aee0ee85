using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Pivran.Server;

/// <summary>Packs the games of a lesson or a story: each one's configuration, and the lists of the words that it names.</summary>
sealed class ActivityPacker(WordLibrary words, PackedGame[] games, ContentStore store)
{
    readonly WordPacker wordPacker = new(store);
    readonly ConcurrentDictionary<int, Outline> ids = [];

    /// <param name="findStory">Null where an activity cannot be a story.</param>
    public ActivityEntry[] Pack(Outline owner, Func<Outline, StoryEntry>? findStory = null)
    {
        // First, since a misspelt game is better told by its line than by the file that it seems to lack, and a misnamed file by
        // its own name than by the one that is missed.
        foreach (var line in owner.All("activity").Where(line => findStory == null || line.Optional("story") == null))
            GameOf(line);
        EnsureNoConfigIsLeftOver(owner);
        var ownerId = owner["id"].Number;
        return [.. owner.All("activity").Select((line, index) =>
        {
            // The id is made of what the activity is, so that progress stays with it wherever it is moved.
            ActivityEntry Entry(string content) =>
                new(Claim($"{owner.FileName} {ownerId} {content}", line), ownerId, line.Value, index + 1);

            if (findStory != null && line.Optional("story") is { } title)
            {
                var story = findStory(title);
                return Entry($"story {story.StoryId}") with
                {
                    StoryId = story.StoryId,
                    StoryData = story with { Activity = [] },
                    Version = story.Version,
                };
            }

            var gameId = GameOf(line).Id;
            var entry = Entry($"game {gameId}") with { GameMainId = gameId, StoryId = findStory == null ? ownerId : 0 };
            return PackGame(entry, ConfigOf(line));
        })];
    }

    sealed record Config(string Text, string Place);

    int Claim(string identity, Outline activity)
    {
        var id = Fingerprint.Of(Json.Bytes($"{identity} {activity.Optional("id")?.Number}")).Number;
        return ids.GetOrAdd(id, activity) is var holder && holder != activity
            ? throw activity.Mistake($"Progress cannot tell this activity from {holder.Place}: give it a line such as \"id: 2\".")
            : id;
    }

    static Config ConfigOf(Outline activity)
    {
        if (activity.Optional("config") is { Value: ['{', ..] } inline)
            return new(inline.Value, inline.Place);

        var file = ConfigFile(activity);
        return File.Exists(file)
            ? new(File.ReadAllText(file), file)
            : throw activity.Mistake($"Its configuration is missing: there is no file \"{Path.GetFileName(file)}\" here.");
    }

    static string ConfigFile(Outline activity) => activity.Optional("config") is { Value: not ['{', ..] } named
        ? named.NamedFile
        : Path.Combine(activity.Folder, $"{Files.Slug(activity.Value)}.json");

    static void EnsureNoConfigIsLeftOver(Outline owner)
    {
        var expected = owner.All("activity").ConvertAll(activity => Path.GetFileName(ConfigFile(activity)));
        var stray = Directory.GetFiles(owner.Folder, "*.json").FirstOrDefault(file => !expected.Contains(Path.GetFileName(file)));
        if (stray != null)
            throw new SourceException(
                stray, $"No activity reads this file.{Spelling.Suggest(Path.GetFileName(stray), expected)}");
    }

    /// <summary>The game that has the activity's title as its name, unless a line names another, or gives its id.</summary>
    PackedGame GameOf(Outline activity)
    {
        var line = activity.Optional("game") ?? activity;
        return Array.Find(games, game => game.Name == line.Value || $"{game.Id}" == line.Value)
            ?? throw line.Unknown("game", line.Value, games.Select(game => game.Name));
    }

    ActivityEntry PackGame(ActivityEntry activity, Config config)
    {
        EnsureNoAnswerIsRightAndWrong(Parse(config.Text, config.Place), config.Place);
        var resolved = words.Resolve(config.Text, config.Place);
        EnsureSoundsSpellTheirWord(Parse(resolved.Json, config.Place), resolved.Words, config.Place);
        var zip = store.PutBundle(MediaLayout.Activities, $"{activity.ActivityId}.zip",
        [
            OutputFile.Json("config.json", Parse(resolved.Json, config.Place)),
            OutputFile.Json("list_word.json", resolved.Words.Select(wordPacker.ListEntry)),
            OutputFile.Json("word.json", new { course_id = CourseContent.Main, word = resolved.Words.Select(WordPacker.Detail) }),
        ]);
        return activity with
        {
            UrlDownload = zip,
            FileSize = $"{store.SizeOf(MediaLayout.Activities + zip)}",
            Version = Fingerprint.Of(Json.Bytes(zip)).Number,
        };
    }

    /// <summary>Two equal buttons would stand there, and one of them would be wrong.</summary>
    static void EnsureNoAnswerIsRightAndWrong(JsonNode config, string place)
    {
        var clashes =
            from question in ObjectsIn(config)
            let answers = question.SelectMany(list => AnswersIn(list.Value).Select(answer => (answer, List: list.Key))).ToList()
            from right in answers
            from wrong in answers
            where right.answer == wrong.answer && right.List.Contains("right") && IsForWrongAnswers(wrong.List)
            select $"\"{right.answer}\" stands in \"{right.List}\" and in \"{wrong.List}\" of one question.";
        if (clashes.FirstOrDefault() is { } clash)
            throw new SourceException(place, clash);
    }

    /// <summary>A letter that no sound has would be missing from the word that the child builds.</summary>
    static void EnsureSoundsSpellTheirWord(JsonNode config, LibraryWord[] words, string place)
    {
        foreach (var item in ObjectsIn(config))
        {
            if (item["blending"] is not JsonValue whole || item["phonic"] is not JsonArray sounds)
                continue;

            var (word, spelled) = (TextOf(whole), sounds.Select(TextOf).ToList());
            if (!Letters(word).SequenceEqual(Letters(string.Concat(spelled))))
                throw new SourceException(place, $"The sounds {string.Join(", ", spelled)} do not spell \"{word}\".");
        }

        string TextOf(JsonNode? id) => Array.Find(words, word => $"{word.Id}" == $"{id}")?.Text
            ?? throw new SourceException(place, $"{id} is no word: name one, such as \"@animals/cat\".");

        static IEnumerable<char> Letters(string text) => text.ToLowerInvariant().Where(char.IsLetter).Order();
    }

    static IEnumerable<JsonObject> ObjectsIn(JsonNode? part) => part switch
    {
        JsonObject named => named.SelectMany(field => ObjectsIn(field.Value)).Prepend(named),
        JsonArray list => list.SelectMany(ObjectsIn),
        _ => [],
    };

    static bool IsForWrongAnswers(string list) => list.Contains("wrong") || list is "answer_w" or "answer_other";

    static IEnumerable<string> AnswersIn(JsonNode? field) => field switch
    {
        JsonArray list => list.SelectMany(AnswersIn),
        JsonValue answer when answer.TryGetValue<string>(out var word) => [word],
        _ => [],
    };

    static JsonNode Parse(string config, string place)
    {
        try
        {
            return JsonNode.Parse(config, documentOptions: new() { AllowTrailingCommas = true })
                ?? throw new SourceException(place, "The configuration is empty.");
        }
        catch (JsonException error)
        {
            var line = place.EndsWith(')') ? place : $"{place}({error.LineNumber + 1})";
            throw new SourceException(line, $"The configuration is no JSON: {error.Message.Split(" LineNumber:")[0]}");
        }
    }
}

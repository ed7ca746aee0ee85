using System.Collections.Concurrent;

namespace Pivran.Server;

/// <summary>Packs the games of a lesson or a story: each one's configuration, and the lists of the words that it names.</summary>
/// <param name="games">Throws the mistakes in their entries at each use.</param>
sealed class ActivityPacker(WordLibrary words, Lazy<PackedGame[]> games, ContentStore store)
{
    readonly WordPacker wordPacker = new(store);
    readonly ConcurrentDictionary<int, Outline> ids = [];

    /// <param name="findStory">Null where an activity cannot be a story.</param>
    public ActivityEntry[] Pack(Outline owner, Func<Outline, StoryEntry>? findStory = null)
    {
        var ownerId = owner["id"].Number;
        var leftOver = ConfigsLeftOver(owner);
        foreach (var file in leftOver[""])
            owner.Report(file);
        return [.. owner.All("activity").Select((activity, index) => activity.Try(line =>
        {
            // The id is made of what the activity is, so that progress stays with it wherever it is moved.
            ActivityEntry Entry(string content) =>
                new(Claim($"{owner.FileName} {ownerId} {content}", line, owner["id"]), ownerId, line.Value, index + 1);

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

            // A misspelt game is better told by its line than by the file that it seems to lack, and a misnamed file by its own
            // name than by the one that is missed.
            var gameId = GameOf(line).Id;
            new Mistakes(leftOver[ConfigName(line)]).Throw();
            var entry = Entry($"game {gameId}") with { GameMainId = gameId, StoryId = findStory == null ? ownerId : 0 };
            return PackGame(entry, ConfigOf(line));
        })).OfType<ActivityEntry>()];
    }

    int Claim(string identity, Outline activity, Outline ownerId)
    {
        // Two lessons with the same id are told already. Their activities are then alike too.
        if (!ownerId.IsRight)
            return 0;

        var id = Fingerprint.Of(Json.Bytes($"{identity} {activity.Optional("id")?.Number}")).Number;
        return ids.GetOrAdd(id, activity) is var holder && holder != activity
            ? throw activity.Mistake($"Progress cannot tell this activity from {holder.Place}: give it a line such as \"id: 2\".")
            : id;
    }

    static GameConfig ConfigOf(Outline activity)
    {
        if (activity.Optional("config") is { Value: ['{', ..] } inline)
            return new(inline.Value, inline.Place);

        var file = activity.Optional("config")?.NamedFile ?? Path.Combine(activity.Folder, ConfigName(activity));
        return File.Exists(file)
            ? new(File.ReadAllText(file), file)
            : throw activity.Mistake($"Its configuration is missing: there is no file \"{ConfigName(activity)}\" here.");
    }

    static string ConfigName(Outline activity) => activity.Optional("config") is { Value: not ['{', ..] } named
        ? named.Value
        : $"{Files.Slug(activity.Value)}.json";

    /// <summary>The files that no activity reads, by the name that each was probably meant to have.</summary>
    static ILookup<string, SourceException> ConfigsLeftOver(Outline owner)
    {
        var expected = owner.All("activity").ConvertAll(ConfigName);
        return Directory.GetFiles(owner.Folder, "*.json").Where(file => !expected.Contains(Path.GetFileName(file))).ToLookup(
            file => Spelling.Nearest(Path.GetFileName(file), expected) ?? "",
            file => new SourceException(
                file, $"No activity reads this file.{Spelling.Suggest(Path.GetFileName(file), expected)}"));
    }

    /// <summary>The game that has the activity's title as its name, unless a line names another, or gives its id.</summary>
    PackedGame GameOf(Outline activity)
    {
        var line = activity.Optional("game") ?? activity;
        return Array.Find(games.Value, game => game.Name == line.Value || $"{game.Id}" == line.Value)
            ?? throw line.Unknown("game", line.Value, games.Value.Select(game => game.Name));
    }

    ActivityEntry PackGame(ActivityEntry activity, GameConfig config)
    {
        var mistakes = new Mistakes();
        var resolved = mistakes.Try(() => words.Resolve(config.Text, config.Place))!;
        mistakes.Try(config.EnsureNoAnswerIsRightAndWrong);
        mistakes.Throw();

        config = config with { Text = resolved.Json };
        config.EnsureSoundsSpellTheirWord(resolved.Words);
        var zip = store.PutBundle(MediaLayout.Activities, $"{activity.ActivityId}.zip",
        [
            OutputFile.Json("config.json", config.Parse()),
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
}

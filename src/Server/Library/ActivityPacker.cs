using System.Text.Json;
using System.Text.Json.Nodes;
using System.Text.RegularExpressions;

namespace Pivran.Server;

/// <summary>Packs the games of a lesson or a story: each one's configuration, and the lists of the words that it names.</summary>
sealed partial class ActivityPacker(WordBox words, PackedGame[] games, Shelf shelf)
{
    const int MostActivities = 100;

    /// <param name="findStory">Null where an activity cannot be a story.</param>
    public ActivityEntry[] Pack(Outline owner, Func<Outline, StoryEntry>? findStory = null)
    {
        var (ownerId, lines) = (owner["id"].Number, owner.All("activity"));
        if (ownerId >= int.MaxValue / MostActivities || lines.Count >= MostActivities)
            throw owner["id"].Mistake(
                $"An id stays below {int.MaxValue / MostActivities}, with under {MostActivities} activities.");

        return [.. lines.Select((line, index) =>
        {
            var activity = new ActivityEntry(ownerId * MostActivities + index + 1, ownerId, line.Value, index + 1);
            if (findStory == null || line.Optional("story") is not { } title)
                return PackGame(activity with { StoryId = findStory == null ? ownerId : 0 }, line);

            var story = findStory(title);
            return activity with { StoryId = story.StoryId, StoryData = story with { Activity = [] }, Version = story.Version };
        })];
    }

    ActivityEntry PackGame(ActivityEntry activity, Outline source)
    {
        var line = source["config"];
        var used = new List<PackedWord>();
        var config = WordName().Replace(line.Value.StartsWith('{') ? line.Value : File.ReadAllText(line.NamedFile), name =>
        {
            used.Add(words.Find(name.Groups[1].Value, line));
            return $"{used[^1].Id}";
        });
        used = [.. used.Distinct()];

        var zip = shelf.PutBundle(MediaLayout.Activities, $"{activity.ActivityId}.zip",
        [
            Piece.Json("config.json", Parse(config, line)),
            Piece.Json("list_word.json", used.Select(word => new { word.Id, PathBundle = word.Bundle, word.Type, Version = 1 })),
            Piece.Json("word.json", new { course_id = CourseContent.Main, word = used.Select(Detail) }),
        ]);
        return activity with
        {
            GameMainId = GameId(source["game"]),
            UrlDownload = zip,
            FileSize = $"{shelf.SizeOf(MediaLayout.Activities + zip)}",
            Version = Fingerprint.Of(Json.Bytes(zip)).Number,
        };
    }

    int GameId(Outline line) => games.Any(game => game.Id == line.Number)
        ? line.Number
        : throw line.Unknown("game", line.Value, games.Select(game => $"{game.Id} ({game.Name})"));

    static object Detail(PackedWord word) => new
    {
        word.Id,
        word.Text,
        Images = word.HasPicture ? [WordBox.MediaId] : Array.Empty<int>(),
        Videos = Array.Empty<int>(),
        Audios = new[] { WordBox.MediaId },
    };

    static JsonNode Parse(string config, Outline line)
    {
        try
        {
            return JsonNode.Parse(config) ?? throw line.Mistake("The configuration is empty.");
        }
        catch (JsonException error)
        {
            throw line.Mistake($"The configuration is no JSON: {error.Message}");
        }
    }

    [GeneratedRegex("\"@([^\"]+)\"")]
    private static partial Regex WordName();
}

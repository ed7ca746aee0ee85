/*
 * Flattens the running game and the open content into named attributes, and writes them to both of
 * Monitoring's sets. The public methods all end in Apply, which sets or removes the keys it is
 * given and leaves others alone, so game and content can change independently.
 */
namespace Pivran.Diagnostics;

/// <summary>Mirrors the running game and the open content into the attributes that monitoring adds to its records.</summary>
public static class OstrelErrorContext
{
    public static void SetGame(GameBugContextData? data)
    {
        var game = data?.Normalized();
        // The one id goes out under one of two keys: with entry point "story" and LessonId "12",
        // story_id becomes 12 and lesson_id is removed.
        var isStory = game?.EntryPoint == "story";
        // A GameId of 0 or an ActivityIndex of -1 becomes null and so removes its key, while index
        // 0 is kept.
        Apply(
            ("game_id", game?.GameId > 0 ? game.GameId : null),
            ("game_name", game?.GameName),
            ("activity_id", game?.ActivityId),
            ("activity_index", game?.ActivityIndex >= 0 ? game.ActivityIndex : null),
            ("lesson_id", isStory ? null : game?.LessonId),
            ("story_id", isStory ? game?.LessonId : null),
            ("game_entry_point", game?.EntryPoint),
            ("game_phase", game?.Phase));
    }

    /// <summary>
    /// A blank phase becomes "prepare" here, since Apply would otherwise remove the key.
    /// </summary>
    public static void SetGamePhase(string? phase) =>
        Apply(("game_phase", string.IsNullOrWhiteSpace(phase) ? GameBugContextData.FirstPhase : phase));

    /// <summary>
    /// Null data makes all eight game values null, so Apply removes each of their keys.
    /// </summary>
    public static void ClearGame() => SetGame(null);

    public static void SetContent(string? contentType, string? contentId, string? storyType = null) =>
        Apply(("content_type", contentType), ("content_id", contentId), ("story_type", storyType));

    public static void ClearContent() => SetContent(null, null);

    /// <summary>A key whose value is missing or blank is removed, so that nothing of the content before is left.</summary>
    static void Apply(params (string Key, object? Value)[] attributes)
    {
        var present = new Dictionary<string, object?>();
        foreach (var (key, value) in attributes)
        {
            if (value is null || string.IsNullOrWhiteSpace($"{value}"))
            {
                Monitoring.RemoveAttribute(key);
                Monitoring.RemoveLogAttribute(key);
                continue;
            }

            Monitoring.AddAttribute(key, value);
            present[key] = value;
        }

        Monitoring.AddLogAttributes(present);
    }
}

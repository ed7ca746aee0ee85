namespace Pivran.Diagnostics;

/// <summary>The game that is running, for the reports of what goes wrong in it.</summary>
/// <param name="LessonId">The story's id when the entry point is "story".</param>
/// <param name="EntryPoint">"lesson", "story", "life_skills_video" or "tool".</param>
/// <param name="Phase">"prepare" until the game is shown, then "play".</param>
public sealed record GameBugContextData(
    int GameId, string? GameName, string? ActivityId, string? LessonId, string? EntryPoint,
    int ActivityIndex = -1, string? Phase = GameBugContextData.FirstPhase)
{
    public const string FirstPhase = "prepare";

    /// <summary>With every text trimmed, and none of them null.</summary>
    public GameBugContextData Normalized() => new(
        GameId, Trimmed(GameName, "unknown"), Trimmed(ActivityId), Trimmed(LessonId), Trimmed(EntryPoint),
        ActivityIndex, Trimmed(Phase, FirstPhase));

    static string Trimmed(string? text, string whenBlank = "") => string.IsNullOrWhiteSpace(text) ? whenBlank : text.Trim();
}

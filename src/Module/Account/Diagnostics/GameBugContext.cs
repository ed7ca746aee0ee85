using System.Diagnostics.CodeAnalysis;

namespace Pivran.Diagnostics;

/// <summary>The running game. The content states set it; crash reports read it on whatever thread they arise.</summary>
public static class GameBugContext
{
    // The record is immutable and replaced whole, so a reader needs no lock.
    static volatile GameBugContextData? current;

    static GameBugContext() => Runtime.OnReset(() => current = null);

    public static void Set(
        int gameId, string? gameName, string? activityId, string? lessonId, string? entryPoint, int activityIndex = -1) =>
        Set(new GameBugContextData(gameId, gameName, activityId, lessonId, entryPoint, activityIndex));

    public static void Set(GameBugContextData? game)
    {
        if (game is not null)
            OstrelErrorContext.SetGame(current = game.Normalized());
    }

    /// <summary>Does nothing while no game is set.</summary>
    public static void SetPhase(string? phase)
    {
        if (current is not { } game)
            return;

        current = game with { Phase = phase };
        OstrelErrorContext.SetGamePhase(phase);
    }

    public static bool TryGet([NotNullWhen(true)] out GameBugContextData? game) => (game = current?.Normalized()) is not null;

    public static void Clear()
    {
        current = null;
        OstrelErrorContext.ClearGame();
    }
}

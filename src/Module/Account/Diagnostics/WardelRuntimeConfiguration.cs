/*
 * Completes a crash report in place once the inherited length filter has let it through.
 * BeforeSend sets the environment, then adds the game, the user id and the child's profile, each
 * only when known. It returns the same object, or null when the report is dropped.
 */
using Newtonsoft.Json.Linq;
using Pivran.User;

namespace Pivran.Diagnostics;

/// <summary>Adds the running game and the user to each crash report that passes the filter.</summary>
[Scene]
public sealed class WardelRuntimeConfiguration : WardelBuildTimeConfiguration
{
    public override CrashReport? BeforeSend(CrashReport report)
    {
        Log.Info("Wardel BeforeSend called");
        // The filter runs first, so a dropped report is left unchanged.
        if (base.BeforeSend(report) is null)
            return null;

        report.Environment = "live";
        if (GameBugContext.TryGet(out var game))
            AddGame(report, game);
        if (UserData.UserID != 0)
            report.Tags["user_id"] = $"{UserData.UserID}";
        if (UserData.ProfileID != 0)
            AddProfile(report);
        return report;
    }

    static void AddGame(CrashReport report, GameBugContextData game)
    {
        if (game.GameId > 0)
            report.Tags["game_id"] = $"{game.GameId}";
        // Needs no check, because TryGet hands out a normalized game whose blank name has become
        // "unknown".
        report.Tags["game_name"] = game.GameName!;
        if (game.ActivityId is { Length: > 0 } activityId)
            report.Tags["activity_id"] = activityId;
        if (game.EntryPoint is { Length: > 0 } entryPoint)
            report.Tags["entry_point"] = entryPoint;
        if (game.LessonId is { Length: > 0 } lessonId)
            report.Extras["lesson_id"] = lessonId;
    }

    static void AddProfile(CrashReport report)
    {
        // FromObject builds a separate tree, so removing the token from it leaves UserData.User
        // with its own.
        var user = JObject.FromObject(UserData.User);
        user.Remove("token");
        report.Tags["profile_id"] = $"{UserData.ProfileID}";
        report.Extras["user_data"] = user;
        report.Extras["profile_data"] = JObject.FromObject(UserData.Profile);
    }
}

/*
 * Fetches game zips into the download folder and keeps each row's downloaded flag in step with the
 * result. A lesson or story batch reduces its activities to distinct game ids and takes them one
 * after another through DownloadSingleGameAsync, which looks up the row, skips a zip that is
 * present and otherwise leaves the transfer to DownloadGameZipAsync. These layers run inside Try,
 * which turns an exception into a logged false but lets a cancellation through. The batches share
 * one running progress total.
 */
using Pivran.Config;
using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>
/// Each game's template and assets arrive as one zip for each version. Failures are logged and give false; a cancellation is
/// thrown. Games never take the priority queue, whatever the caller asks.
/// </summary>
public static partial class GameDataDownloadManager
{
    const string Tag = "[GameDataDownloadManager]";

    static readonly TaggedLog log = new(Tag);

    /// <summary>One total for all batches: two that overlap add to it together, and may report more than 1.</summary>
    static float maxProgressReported;

    internal static string gameDownloadPath => Path.Combine(Folders.Persistent, "Downloads", "Games");

    static DataRepositoryHelper Database => DataRepositoryHelper.Instance;

    /// <param name="progress">Gets the share of the games that have arrived, each value a frame late.</param>
    public static Task<bool> DownloadGamesForLessonAsync(
        int lessonId, bool isPriority, IProgress<float>? progress, CancellationToken cancellationToken) =>
        DownloadGames($"Lesson {lessonId}", () => Database.GetActivitiesByLessonId(lessonId), progress, cancellationToken);

    /// <param name="lessonId">The story's id.</param>
    public static Task<bool> DownloadGamesForStoryAsync(
        int lessonId, bool isPriority, IProgress<float>? progress, CancellationToken cancellationToken) =>
        DownloadGames($"Story {lessonId}", () => Database.GetActivitiesByStoryId(lessonId), progress, cancellationToken);

    /// <param name="progress">Gets the download's percent, or 1 when there is nothing to download.</param>
    public static Task<bool> DownloadSingleGameAsync(
        int gameId, bool isPriority = false, IProgress<float>? progress = null, CancellationToken cancellationToken = default) =>
        Try($"Lỗi download game {gameId}", async () =>
        {
            if (FindRow(gameId) is not { } game)
                return false;

            // Both the flag and the zip must be there, so a row whose zip has vanished is
            // downloaded again.
            if (IsOnDevice(game))
            {
                // This is 1 and not 100, so a batch's handler, which waits for 100, adds nothing
                // for a game that is already here.
                progress?.Report(1);
                return true;
            }

            // The token is not handed on: a transfer that has begun runs to its end, and a batch
            // notices a cancellation only between two games.
            var arrived = await DownloadGameZipAsync(game, progress);
            // The database is written only when the flag changes. A row marked true whose zip is
            // gone and cannot be fetched is set to false here, while a successful repeat leaves it
            // alone.
            if (arrived != game.isDownloaded)
                Database.UpdateGameDataDownloadStatus(gameId, arrived);
            return arrived;
        });

    public static Task<bool> DownloadGameZipAsync(GameData game, IProgress<float>? progress) =>
        Try($"Lỗi download game {game.gameId}", async () =>
        {
            var zipPath = ZipPath(game);
            // The lock comes before the check for the file, so a second caller for the same zip
            // waits and then finds it instead of fetching it twice.
            using var fileLock = await FileLock.Acquire(zipPath);
            if (File.Exists(zipPath))
            {
                progress?.Report(1);
                return true;
            }

            var url = CourseInstallConfig.GetFullGameBundleUrl(game.path);
            // The inner Try logs the exception itself, then Fail adds which game it was, so one
            // failed transfer leaves two lines in the log.
            return await Try("Download exception", async () =>
            {
                await ContentFiles.Fetch(url, zipPath, isPriority: false, progress);
                // Must follow the fetch and precede the true: an exception from this check makes
                // the result false, and the game is not recorded as downloaded.
                await ContentFiles.RequireIntact(zipPath);
                return true;
            }) || Fail($"Download zip thất bại cho game {game.gameId}");
        });

    /// <summary>The flag alone is no proof: the zip may have been removed since.</summary>
    internal static bool IsOnDevice(GameData game) =>
        game.isDownloaded && ContentFiles.TryNamed(gameDownloadPath, ZipName(game), out var zipPath) && File.Exists(zipPath);

    /// <summary>
    /// The version is part of the name, so a row with a new version no longer matches the old zip
    /// and leads to a download. Game 7 in version 3 is "7_3.zip".
    /// </summary>
    internal static string ZipName(GameData game) => $"{game.gameId}_{game.version}.zip";

    /// <summary>
    /// The activities come through a delegate so that a failing database query is also caught by
    /// Try.
    /// </summary>
    static Task<bool> DownloadGames(
        string owner, Func<LessonActivities> read, IProgress<float>? progress, CancellationToken cancel) =>
        Try($"Lỗi download games cho {owner}", async () =>
        {
            maxProgressReported = 0;
            var activities = read().activities;
            if (activities.Count == 0)
                return true;

            // Several activities can share a game, and an id of 0 or less has none. Ids 5, 0, 5, 9
            // leave 5 and 9, each worth 0.5 of the progress.
            var gameIds = activities.Select(activity => activity.gameId).Where(id => id > 0).Distinct().ToList();
            log.Info($"{owner}: Found {gameIds.Count} valid games to download (filtered out gameId=0)");
            if (gameIds.Count == 0)
                log.Info($"{owner}: No games to download (all activities are stories with gameId=0)");

            // The handler is posted, not called directly, so a report can arrive after the loop
            // has moved on. It counts finished games only and ignores the percentages on the way.
            var eachGame = new Progress<float>(percent =>
            {
                if (percent < 100)
                    return;
                maxProgressReported += 1f / gameIds.Count;
                progress?.Report(maxProgressReported);
            });
            foreach (var gameId in gameIds)
            {
                cancel.ThrowIfCancellationRequested();
                // The first failure ends the batch. Zips that have already arrived stay recorded,
                // so a later attempt passes over them.
                if (!await DownloadSingleGameAsync(gameId, isPriority: false, eachGame, cancel))
                    return Fail($"Download game {gameId} thất bại");
            }

            // Games that were already on the device have added nothing, and with no valid ids the
            // loop never ran, so the total is raised to 1 here for the caller to see the end.
            if (maxProgressReported < 1)
            {
                maxProgressReported = 1;
                progress?.Report(1);
            }

            return true;
        });

    internal static string ZipPath(GameData game) => ContentFiles.Named(gameDownloadPath, ZipName(game));

    /// <summary>
    /// Logs a missing row itself, so callers only need to return false.
    /// </summary>
    static GameData? FindRow(int gameId)
    {
        var game = Database.GetGameDataById(gameId);
        if (game is null)
            Fail($"Không tìm thấy GameData cho gameId {gameId}");
        return game;
    }

    /// <summary>
    /// The work is awaited inside the try block, since handing back its task directly would let a
    /// later failure escape the catch.
    /// </summary>
    static async Task<bool> Try(string failure, Func<Task<bool>> work)
    {
        try
        {
            return await work();
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            return Fail($"{failure}: {error.Message}");
        }
    }

    /// <summary>
    /// Returns false so that a caller can log and give its result in one expression, also behind an
    /// ||.
    /// </summary>
    static bool Fail(string why)
    {
        log.Error($"{why}");
        return false;
    }
}

using Pivran.Data.Models.ORM;
using Pivran.Support.Addressable;

namespace Pivran.Course;

// There is one game folder. Every start of a game empties it and unpacks that game afresh, so nothing in it is ever trusted.
public static partial class GameDataDownloadManager
{
    static string gameExtractPath => AddressableService.GameFolder;

    /// <summary>Unpacks a downloaded game and registers its catalogue, after which its template has an address.</summary>
    public static Task<bool> ExtractAndLoadSingleGameByIdAsync(int gameId, CancellationToken cancellationToken = default) =>
        Try($"Lỗi khi extract và load game {gameId}", async () =>
        {
            if (!Database.IsGameDownloaded(gameId))
                return Fail($"Game {gameId} chưa được download");
            if (FindRow(gameId) is not { } game)
                return false;
            if (await ExtractAndLoadSingleGameAsync(game, cancellationToken))
                return true;
            return !cancellationToken.IsCancellationRequested && Fail($"Failed to extract game {gameId}");
        });

    public static async Task<bool> ExtractAndLoadSingleGameAsync(GameData game, CancellationToken cancellationToken = default)
    {
        try
        {
            using var fileLock = await FileLock.Acquire(gameExtractPath);
            var zipPath = ZipPath(game);
            if (!File.Exists(zipPath))
            {
                Database.UpdateGameDataDownloadStatus(game.gameId, false);
                return Fail($"ZIP file không tồn tại: {zipPath}");
            }

            await Unpack(game, zipPath, cancellationToken);
            await LoadGameCatalogAsync(game.gameId, game.version);
            return true;
        }
        catch (OperationCanceledException) when (cancellationToken.IsCancellationRequested)
        {
            // The child has left, which is no error.
            return false;
        }
        catch (Exception error)
        {
            return Fail($"Lỗi extract và load game {game.gameId}: {error.Message}");
        }
    }

    /// <summary>Never fails: without its catalogue, the game's template will not be found.</summary>
    public static Task LoadGameCatalogAsync(int gameId, string? version) => Try($"Lỗi load catalog cho game {gameId}", async () =>
    {
        if (!Directory.Exists(gameExtractPath))
            return Fail($"Games folder không tồn tại: {gameExtractPath}");
        if (!AddressableService.TryGameCatalogPath(gameId, version ?? "", out var path) || !File.Exists(path))
            return Fail($"Catalog file không tồn tại: {path}");

        log.Info($"Loading catalog for game {gameId} from: {path}");
        if (await Catalogue.Register(path) is null)
            return Fail($"Load catalog thất bại cho game {gameId} - resourceLocator is null");

        log.Info($"Successfully loaded catalog for game {gameId}");
        return true;
    });

    /// <summary>Deletes what can be deleted. The folder itself stays.</summary>
    public static void ClearExtractFolder(string folderPath) => Attempt.To($"{Tag} Error clearing extract folder: ", () =>
    {
        if (Directory.Exists(folderPath))
            Empty(new DirectoryInfo(folderPath));
    });

    static async Task Unpack(GameData game, string zipPath, CancellationToken cancel)
    {
        var folder = Directory.CreateDirectory(gameExtractPath).FullName;
        ClearExtractFolder(folder);
        try
        {
            await Worker.Run(() => CheckedZip.Extract(zipPath, folder), cancel);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            // The next start fetches a damaged zip again. A sound one met a full disk, and may not be had again offline.
            if (await ContentFiles.DiscardDamaged(zipPath) is [_])
                Database.UpdateGameDataDownloadStatus(game.gameId, false);
            throw;
        }
    }

    /// <summary>A link is deleted, never followed.</summary>
    static void Empty(DirectoryInfo folder)
    {
        foreach (var entry in folder.GetFileSystemInfos())
        {
            if (entry is DirectoryInfo { LinkTarget: null } inner)
                Empty(inner);
            Delete(entry);
        }
    }

    static void Delete(FileSystemInfo entry)
    {
        try
        {
            entry.Delete();
        }
        catch (Exception error)
        {
            var kind = entry is DirectoryInfo ? "directory" : "file";
            log.Warning($"Failed to delete {kind} {entry.FullName}: {error.Message}");
        }
    }
}

using Pivran.Manager;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>Makes a game's object from its id. The caller then hands its <see cref="GameManager"/> the model.</summary>
public sealed class CreateGameHandel
{
    static readonly TaggedLog log = new("[CreateGameHandle]");

    /// <summary>The name under which crash reports know the game.</summary>
    public string ResolveGameName(GameConfigSO? gameConfigSO, int gameId) =>
        gameConfigSO?.Find(gameId).Name?.Trim() is { Length: > 0 } name ? name : "unknown";

    /// <summary>
    /// Downloads the game if need be, unpacks it and creates its template. Null, with the reason in the log, if that fails.
    /// Cancelling lets the download run on, but creates nothing.
    /// </summary>
    public async Task<SceneObject?> CreateGame(GameConfigSO gameConfigSO, int gameId, CancellationToken cancel = default)
    {
        var entry = gameConfigSO.Find(gameId);
        log.Info($"Bắt đầu tạo game {gameId}");
        log.Info($"Extracting và loading game {gameId} từ ZIP");

        SceneObject? game = null;
        try
        {
            if (!await EnsureGameDownloadedAsync(gameId))
                return null;
            game = await UnpackAndInstantiate(gameId, entry.AssetKey, cancel);
        }
        catch (Exception error) when (!cancel.IsCancellationRequested)
        {
            log.Error($"Error extracting game {gameId}: {error.Message}");
        }

        log.Info($"Hoàn thành tạo game {gameId}: {(game is null ? "Failed" : "Success")}");
        return game;
    }

    public async Task<bool> EnsureGameDownloadedAsync(int gameId)
    {
        var row = DataRepositoryHelper.Instance.GetGameDataById(gameId);
        if (string.IsNullOrWhiteSpace(row?.path))
        {
            log.Error($"The server has not delivered a bundle for game {gameId}: "
                + "it is missing from the game list of the course resources, or its path is empty");
            return false;
        }

        if (GameDataDownloadManager.IsOnDevice(row) || await GameDataDownloadManager.DownloadSingleGameAsync(gameId))
            return true;

        log.Error($"Tải bundle game {gameId} thất bại");
        return false;
    }

    /// <exception cref="AssetException">There is no such template, or it is damaged.</exception>
    public Task<SceneObject> LoadTemplateAsync(string address, SceneObject? parent = null, CancellationToken cancel = default) =>
        Catalogue.Create(address, parent, cancel);

    async Task<SceneObject?> UnpackAndInstantiate(int gameId, string? address, CancellationToken cancel)
    {
        // A second start must not empty the game folder before the first has read its template.
        using var fileLock = await FileLock.Acquire(nameof(CreateGame));
        if (!await GameDataDownloadManager.ExtractAndLoadSingleGameByIdAsync(gameId, cancel))
        {
            cancel.ThrowIfCancellationRequested();
            log.Error($"Failed to extract game {gameId}");
            return null;
        }

        log.Info($"Game {gameId} is unpacked, loading its template");
        return await LoadTemplateAsync(address ?? "", cancel: cancel);
    }
}

namespace Pivran.Engine;

/// <summary>
/// The temporary copy of a film from a bundle or a server. The program fetches it itself: ffmpeg checks no certificate, and
/// some of its builds cannot look up a host name.
/// </summary>
sealed class FilmDownload
{
    static bool hasSwept;

    static FilmDownload() => Runtime.OnReset(() => hasSwept = false);

    public string Path { get; } = System.IO.Path.Combine(Folder, $"{Guid.NewGuid():N}.mp4");

    /// <summary>From 0 to 1; it stays 0 while the server states no size.</summary>
    public float Progress { get; private set; }

    static string Folder => System.IO.Path.Combine(Folders.Temporary, "FetchedFilms");

    /// <exception cref="VideoException"/>
    public async Task Fetch(Uri url, CancellationToken cancel)
    {
        using var file = CreateFile();
        var result = await new HttpCall(HttpMethod.Get, url)
        {
            OnPiece = (response, piece) =>
            {
                if (response.IsSuccess) file.Write(piece);
                return true;
            },
            OnProgress = (received, total) => Progress = total > 0 ? (float)received / total : 0,
        }.Send(cancel);
        cancel.ThrowIfCancellationRequested();
        if (result.IsSuccess) return;

        var error = result switch
        {
            { State: HttpState.Aborted } => VideoError.Storage,
            { Response.Status: 404 or 410 } => VideoError.NotFound,
            _ => VideoError.Network,
        };
        throw new VideoException(error, result.Error?.Message ?? $"The server answered {result.Response?.Status}.");
    }

    /// <exception cref="VideoException"/>
    public async Task Write(byte[] film)
    {
        using var file = CreateFile();
        try
        {
            await Worker.Run(() => file.Write(film));
        }
        catch (IOException failure)
        {
            throw new VideoException(VideoError.Storage, failure.Message);
        }
    }

    /// <summary>A file that is still in use is left to the next start.</summary>
    public void Delete() => TryDelete(Path);

    static void TryDelete(string path)
    {
        try
        {
            Files.Delete(path);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"A fetched film could not be deleted: {failure.Message}");
        }
    }

    FileStream CreateFile()
    {
        // A program that was killed has left its film behind.
        if (!hasSwept) TryDelete(Folder);
        hasSwept = true;
        try
        {
            Directory.CreateDirectory(Folder);
            return new(Path, FileMode.CreateNew, FileAccess.Write, FileShare.Delete, bufferSize: 0);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            throw new VideoException(VideoError.Storage, failure.Message);
        }
    }
}

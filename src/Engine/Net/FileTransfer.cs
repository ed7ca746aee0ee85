namespace Pivran.Engine;

/// <summary>
/// The right to download into one file, held by one caller at a time. The body grows in a hidden file beside the
/// target and takes its place only when it is whole, so a program that is killed leaves no damaged file.
/// </summary>
public sealed class FileTransfer : IDisposable
{
    static readonly List<FileTransfer> Line = [];

    readonly TaskCompletionSource released = new();
    readonly Lock fileLock = new();
    readonly string target;
    FileStream? file;
    bool isAbandoned;

    static FileTransfer() => Runtime.OnReset(() =>
    {
        Line.ForEach(transfer => transfer.Abandon());
        Line.Clear();
    });

    FileTransfer(string target) => this.target = target;

    /// <summary>Whether the latest fetch got as far as opening its file.</summary>
    public bool HasOpenedFile { get; private set; }

    // Always the same name: the next try overwrites what a killed program left behind.
    string Partial => Path.Combine(Path.GetDirectoryName(target)!, $".{Path.GetFileName(target)}.part");

    /// <summary>Waits until everybody who asked for this file earlier is done with it.</summary>
    public static async Task<FileTransfer> To(string path)
    {
        var transfer = new FileTransfer(Path.GetFullPath(path));
        Task? before;
        lock (Line)
        {
            before = Line.FindLast(other => other.target == transfer.target)?.released.Task;
            Line.Add(transfer);
        }

        await (before ?? Task.CompletedTask);
        return transfer;
    }

    /// <summary>One GET. Only a success with a body touches the target; a file that cannot be written aborts the call.</summary>
    public async Task<HttpResult> Fetch(Uri url, Action<long, long>? progress = null)
    {
        using var work = PendingWork.Begin();
        HasOpenedFile = false;
        var result = await new HttpCall(HttpMethod.Get, url) { OnPiece = Append, OnProgress = progress }.Send();
        if (result.State == HttpState.Aborted)
            Disk.Report(target, result.Error);
        if (file is not { } written)
            return result;

        file = null;
        try
        {
            await Worker.Run(() => Close(written, keep: result.IsSuccess));
            return result;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Disk.Report(target, error);
            return result with { State = HttpState.Aborted, Error = error };
        }
    }

    public void Dispose()
    {
        lock (Line)
            Line.Remove(this);
        released.TrySetResult();
    }

    bool Append(HttpResponse response, ReadOnlySpan<byte> piece)
    {
        lock (fileLock)
        {
            if (response.IsSuccess && !isAbandoned)
                (file ??= Open()).Write(piece);
            return !isAbandoned;
        }
    }

    // After a reset of the engine the worker must not touch a file that the next run may be writing.
    void Abandon()
    {
        lock (fileLock)
        {
            isAbandoned = true;
            file?.Dispose();
        }
    }

    FileStream Open()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(target)!);
        var opened = new FileStream(Partial, FileMode.Create, FileAccess.Write, FileShare.None, bufferSize: 0);
        HasOpenedFile = true;
        return opened;
    }

    void Close(FileStream written, bool keep)
    {
        try
        {
            using (written)
                written.Flush(flushToDisk: keep);
            if (keep)
                Files.Move(Partial, target);
        }
        finally
        {
            File.Delete(Partial);
        }
    }
}

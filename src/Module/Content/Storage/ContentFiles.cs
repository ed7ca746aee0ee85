using System.Diagnostics.CodeAnalysis;
using Pivran.Config;
using Pivran.Game.Helper;

namespace Pivran.Course;

/// <summary>
/// How content gets its place on the disk. A name from outside never leaves its folder,
/// and whatever lies under its final name is complete.
/// </summary>
public static class ContentFiles
{
    static readonly char[] Separators = ['/', '\\'];

    /// <summary>Where the file with that path on the server is kept: under its last component.</summary>
    public static string For(string folder, string? downloadPath) => Named(folder, LastName(downloadPath));

    /// <exception cref="IOException">It is not one plain name.</exception>
    public static string Named(string folder, string? name) =>
        TryNamed(folder, name, out var path) ? path : throw new IOException($"\"{name}\" is not a plain file name.");

    /// <summary>Names that begin with a dot are kept for work in progress, and so refused too.</summary>
    public static bool TryNamed(string folder, string? name, [NotNullWhen(true)] out string? path)
    {
        path = null;
        return name is [not '.', ..] && name.IndexOfAny(Separators) < 0 && Files.TryWithin(folder, name, out path);
    }

    /// <summary>The last name of an address as it is read: without its query, and without letters written as numbers.</summary>
    internal static string NameIn(Uri address) => LastName(Uri.UnescapeDataString(address.AbsolutePath));

    internal static string LastName(string? path) => path?[(path.LastIndexOfAny(Separators) + 1)..] ?? "";

    public static string WordBundle(string wordsFolder, int wordId) => Path.Combine(wordsFolder, $"{wordId}.bundle");

    /// <summary>Where the recording of an audio book is kept; null for a path that ends in no plain name.</summary>
    internal static string? Recording(string? audioPath) =>
        Uri.TryCreate(new Uri("http://server/"), audioPath, out var address)
        && TryNamed(StaticStorage.AudioBookDownload.AudioFiles, NameIn(address), out var path) ? path : null;

    internal static string StoryVideo(string videoFolder, int storyId) => Path.Combine(videoFolder, $"story_{storyId}.mp4");

    /// <summary>
    /// Progress is in percent. The download service calls an answer without a body a success; here it is a failure.
    /// </summary>
    internal static async Task Fetch(string url, string path, bool isPriority, IProgress<float>? progress)
    {
        await DownloadHelper.Instance.DownloadFileAsync(url, path, isPriority, progress);
        if (!File.Exists(path))
            throw new IOException($"The server sent nothing for {url}.");
    }

    /// <summary>Downloads the bundle unless a sound one is there, or arrives meanwhile through somebody else.</summary>
    /// <returns>False when there was nothing to download.</returns>
    internal static async Task<bool> FetchBundle(string url, string path, bool isPriority, IProgress<float> progress)
    {
        using var fileLock = await FileLock.Acquire(path);
        if (File.Exists(path) && await Worker.Run(() => AssetContainer.IsIntact(path)))
        {
            progress.Report(100);
            return false;
        }

        await Fetch(url, path, isPriority, progress);
        await RequireIntact(path);
        return true;
    }

    /// <summary>Whether the bundle lies there and has lost something. It reads all of it: not for the main thread.</summary>
    internal static bool IsDamaged(string bundle) => File.Exists(bundle) && !AssetContainer.IsIntact(bundle);

    /// <summary>A transfer can end well and still bring the sign-in page of a hotel's network.</summary>
    internal static async Task RequireIntact(params IEnumerable<string> archives)
    {
        if (await DiscardDamaged(archives) is [var first, ..])
            throw new InvalidDataException($"{Path.GetFileName(first)} has arrived damaged.");
    }

    /// <summary>Deletes the damaged ones, and names them together with the missing. The caller has their turn.</summary>
    internal static Task<List<string>> DiscardDamaged(params IEnumerable<string> archives) => Worker.Run(() =>
    {
        var damaged = archives.Where(path => !AssetContainer.IsIntact(path)).ToList();
        damaged.ForEach(Files.Delete);
        return damaged;
    });

    /// <summary>
    /// Makes the folder hold exactly what the archive holds. It is filled under a hidden name and only then swapped in,
    /// so after a failure or a kill it is the old one, the new one or absent. The caller has the folder's turn.
    /// </summary>
    internal static Task Unpack(string zipPath, string folder, CancellationToken cancel) => Worker.Run(() =>
    {
        var hidden = Path.Combine(Path.GetDirectoryName(folder)!, "." + Path.GetFileName(folder));
        var (fresh, old) = (hidden + ".new", hidden + ".old");
        Files.Delete(fresh);
        Files.Delete(old);
        try
        {
            Files.CreateFolder(fresh);
            CheckedZip.Extract(zipPath, fresh);
            cancel.ThrowIfCancellationRequested();
            if (Directory.Exists(folder))
                Files.Move(folder, old);
            Files.Move(fresh, folder);
            Files.Delete(old);
        }
        finally
        {
            Files.Delete(fresh);
        }
    }, cancel);
}

using System.IO.Compression;
using System.Security.Cryptography;

namespace Pivran.Engine;

/// <summary>
/// A packed set of assets: a zip archive whose comment is its name and whose entries carry their checksums as comments.
/// It is held in memory, so its file may be replaced or deleted while it is open.
/// </summary>
public sealed class AssetContainer : AssetStore
{
    static readonly string[] CompressedAlready = [".ogg", ".mp3", ".png", ".jpg", ".webp", ".mp4", ".webm"];
    static readonly DateTimeOffset FixedDate = new(2020, 1, 1, 0, 0, 0, TimeSpan.Zero);

    readonly Lock reading = new();
    ZipArchive? archive;

    AssetContainer(string name, ZipArchive archive)
        : base(name, new AssetIndex(archive.Entries.Where(entry => entry.Name.Length > 0).Select(entry => entry.FullName))) =>
        this.archive = archive;

    public bool IsClosed => archive == null;

    /// <summary>The container in a file; null, with the reason in the log, when it is missing or damaged.</summary>
    public static AssetContainer? Open(string path) => Reporting(() => Unpack(path));

    public static Task<AssetContainer?> OpenAsync(string path) => ReportingAsync(() => Unpack(path));

    /// <summary>A container of the files that lie in a folder now, such as an archive that was unpacked there.</summary>
    public static Task<AssetContainer?> OfFolderAsync(string folder) => ReportingAsync(() => Unpack(folder, () => Pack(
        Path.GetFileName(folder),
        Directory.GetFiles(folder, "*", SearchOption.AllDirectories)
            .Select(file => (Path.GetRelativePath(folder, file), File.ReadAllBytes(file))))));

    public static AssetContainer? FromBytes(byte[] bytes) => Reporting(() => Unpack("(bytes)", () => bytes));

    public static Task<AssetContainer?> FromBytesAsync(byte[] bytes) => ReportingAsync(() => Unpack("(bytes)", () => bytes));

    /// <summary>
    /// Reads a container, or any other zip, to its end. False when it is missing, or when an entry is damaged or would be
    /// unpacked outside its folder.
    /// </summary>
    public static bool IsIntact(string path)
    {
        if (!File.Exists(path))
            return false;

        try
        {
            var container = Unpack(path);
            foreach (var entry in container.Index.Paths)
                container.OpenFile(entry);
            return container.archive!.Entries.All(entry => Files.TryWithin(path, entry.FullName, out _));
        }
        catch (AssetException)
        {
            return false;
        }
    }

    /// <summary>
    /// The bytes of a container. The same files always give the same bytes, so their hash can serve as a version.
    /// </summary>
    public static byte[] Pack(string name, IEnumerable<(string Path, byte[] Bytes)> files)
    {
        using var memory = new MemoryStream();
        using (var zip = new ZipArchive(memory, ZipArchiveMode.Create) { Comment = name })
        {
            foreach (var (path, bytes) in files.OrderBy(file => file.Path, StringComparer.Ordinal))
            {
                var stored = CompressedAlready.Contains(Path.GetExtension(path), StringComparer.OrdinalIgnoreCase);
                var level = stored ? CompressionLevel.NoCompression : CompressionLevel.Optimal;
                var entry = zip.CreateEntry(path.Replace('\\', '/'), level);
                entry.LastWriteTime = FixedDate;
                entry.Comment = Checksum(bytes);
                using var stream = entry.Open();
                stream.Write(bytes);
            }
        }
        return memory.ToArray();
    }

    /// <summary>Nothing can be loaded afterwards.</summary>
    public void Close(bool destroyLoaded)
    {
        Forget(destroyLoaded);
        if (destroyLoaded) NativeHeap.Trim();
        lock (reading)
        {
            archive?.Dispose();
            archive = null;
        }
    }

    protected override byte[] Read(string path)
    {
        lock (reading)
        {
            var entry = (archive ?? throw new InvalidOperationException("Its container is closed.")).GetEntry(path)
                ?? throw new InvalidDataException("Its container lacks this file.");
            return CheckedZip.Read(entry, entry.Comment.Length == 0 ? null : bytes => entry.Comment == Checksum(bytes));
        }
    }

    internal static AssetContainer Unpack(string path) => Unpack(path, () => File.ReadAllBytes(path));

    static AssetContainer Unpack(string place, Func<byte[]> read)
    {
        try
        {
            var archive = CheckedZip.Open(read());
            return new(archive.Comment.Length > 0 ? archive.Comment : Path.GetFileName(place), archive);
        }
        catch (InvalidDataException error)
        {
            throw new AssetException(place, $"This is no asset container, or a damaged one ({error.Message})", error);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new AssetException(place, $"The asset container cannot be read ({error.Message})", error);
        }
    }

    static AssetContainer? Reporting(Func<AssetContainer> open)
    {
        try
        {
            return open();
        }
        catch (AssetException error)
        {
            Log.Error($"[Assets] {error.Message}");
            return null;
        }
    }

    static Task<AssetContainer?> ReportingAsync(Func<AssetContainer> open) => Worker.Run(() => Reporting(open));

    static string Checksum(byte[] bytes) => Convert.ToHexStringLower(SHA256.HashData(bytes), 0, 6);
}

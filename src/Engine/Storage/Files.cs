using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.RegularExpressions;

namespace Pivran.Engine;

/// <summary>File work that must not leave half a file or reach outside its folder.</summary>
public static partial class Files
{
    internal const string UnfinishedEnding = ".tmp";

    /// <summary>A text as a file name: "Pick the picture" is pick-the-picture.</summary>
    public static string Slug(string text) => NoLetters().Replace(text.ToLowerInvariant(), "-").Trim('-');

    /// <summary>Writes under a temporary name and renames the file once it is on the disk. Creates the folders.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        var unfinished = $"{path}.{Guid.NewGuid():N}{UnfinishedEnding}";
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            using (var stream = File.Create(unfinished))
            {
                write(stream);
                stream.Flush(flushToDisk: true);
            }

            Move(unfinished, path);
        }
        catch (Exception failure)
        {
            Disk.Report(path, failure);
            if (File.Exists(unfinished)) File.Delete(unfinished);
            throw;
        }
    }

    /// <summary>
    /// Renames a file, which replaces the one of that name, or a folder. On Windows neither can be moved while anything reads it,
    /// and virus scanners read what has just been written: it is tried again for half a second.
    /// </summary>
    public static void Move(string source, string target)
    {
        const int LongestPause = 256;
        for (var pause = 1; ; pause *= 2)
        {
            try
            {
                if (Directory.Exists(source)) Directory.Move(source, target);
                else File.Move(source, target, overwrite: true);
                return;
            }
            catch (Exception failure) when (failure is IOException or UnauthorizedAccessException
                && OperatingSystem.IsWindows() && pause <= LongestPause)
            {
                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>With its parents. A failure is reported to <see cref="Disk"/> and thrown.</summary>
    public static void CreateFolder(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
        }
        catch (Exception failure)
        {
            Disk.Report(path, failure);
            throw;
        }
    }

    /// <summary>Deletes what a killed program was writing directly in the folder. Nobody else may be writing there.</summary>
    public static void DeleteUnfinished(string folder)
    {
        foreach (var file in Directory.GetFiles(folder, "*" + UnfinishedEnding)) File.Delete(file);
    }

    public static void Write(string path, byte[] bytes) => Write(path, stream => stream.Write(bytes));

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    /// <summary>Replaces the target only once the whole copy is on the disk.</summary>
    public static void Copy(string source, string target)
    {
        using var stream = File.OpenRead(source);
        Write(target, stream.CopyTo);
    }

    /// <summary>The full path of a name from outside, which must lie inside the folder.</summary>
    public static string Within(string folder, string name) =>
        TryWithin(folder, name, out var path) ? path : throw new IOException($"\"{name}\" does not lie inside its folder.");

    public static bool TryWithin(string folder, string name, [NotNullWhen(true)] out string? path)
    {
        var inside = Path.TrimEndingDirectorySeparator(Path.GetFullPath(folder)) + Path.DirectorySeparatorChar;
        var full = name.Contains('\0') ? "" : Path.GetFullPath(name.Replace('\\', '/'), inside);
        path = full.Length > inside.Length && full.StartsWith(inside, StringComparison.Ordinal) ? full : null;
        return path is not null;
    }

    /// <summary>Deletes a file or a folder with all in it. Nothing there is no error.</summary>
    public static void Delete(string path)
    {
        if (File.Exists(path)) File.Delete(path);
        if (!Directory.Exists(path)) return;

        // Windows refuses to delete a file that is marked read-only.
        var all = new EnumerationOptions { RecurseSubdirectories = true, AttributesToSkip = FileAttributes.ReparsePoint };
        if (OperatingSystem.IsWindows())
            foreach (var file in Directory.EnumerateFiles(path, "*", all)) File.SetAttributes(file, FileAttributes.Normal);
        Directory.Delete(path, recursive: true);
    }

    /// <summary>The bytes of a file, or of a folder with all in it; 0 for nothing.</summary>
    public static long SizeOf(string path) =>
        Directory.Exists(path) ? new DirectoryInfo(path).EnumerateFiles("*", SearchOption.AllDirectories).Sum(file => file.Length)
        : File.Exists(path) ? new FileInfo(path).Length
        : 0;

    [GeneratedRegex("[^a-z0-9]+")]
    private static partial Regex NoLetters();
}

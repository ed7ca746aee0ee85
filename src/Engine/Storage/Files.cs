using System.Diagnostics.CodeAnalysis;
using System.Text;

namespace Pivran.Engine;

/// <summary>File work that must not leave half a file or reach outside its folder.</summary>
public static class Files
{
    /// <summary>Writes under a temporary name and moves the file into place when it is complete. Creates the folders.</summary>
    public static void Write(string path, Action<Stream> write)
    {
        var unfinished = $"{path}.{Guid.NewGuid():N}.tmp";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        try
        {
            using (var stream = File.Create(unfinished)) write(stream);
            File.Move(unfinished, path, overwrite: true);
        }
        finally
        {
            File.Delete(unfinished);
        }
    }

    public static void Write(string path, byte[] bytes) => Write(path, stream => stream.Write(bytes));

    public static void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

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
}

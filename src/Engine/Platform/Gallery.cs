using System.ComponentModel;
using System.Diagnostics;

namespace Pivran.Engine;

/// <summary>Where the family's films are kept, and how they are passed on. An album is a folder in the data folder.</summary>
public static class Gallery
{
    static Gallery() => Runtime.OnReset(() => ShareSheet = ShowInFileManager);

    /// <summary>Gets the file that is to be shared. A host with a way of its own puts that here.</summary>
    public static Action<string> ShareSheet { get; set; } = ShowInFileManager;

    public static string FolderOf(string album) => Files.Within(Folders.Persistent, album);

    /// <summary>Copies a film into an album, under its own name.</summary>
    public static void SaveVideo(string path, string album) => Files.Copy(path, CopyOf(path, album));

    /// <summary>Shares the album's copy of a file, since that one lasts; without such a copy, the file itself.</summary>
    public static void Share(string path, string album) =>
        ShareSheet(File.Exists(CopyOf(path, album)) ? CopyOf(path, album) : path);

    static string CopyOf(string path, string album) => Path.Combine(FolderOf(album), Path.GetFileName(path));

    static void ShowInFileManager(string path)
    {
        try
        {
            var folder = Path.GetDirectoryName(Path.GetFullPath(path))! + Path.DirectorySeparatorChar;
            Process.Start(new ProcessStartInfo(folder) { UseShellExecute = true })?.Dispose();
        }
        catch (Win32Exception failure)
        {
            Log.Warning($"The folder of \"{path}\" cannot be opened: {failure.Message}");
        }
    }
}

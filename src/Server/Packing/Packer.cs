using System.Diagnostics;
using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <param name="Media">Receives what the server serves.</param>
/// <param name="Packaged">Receives what the program needs before its first download.</param>
public sealed record PackFolders(string Repository, string Media, string Packaged);

/// <param name="FilesMade">How many served files had changed.</param>
public sealed record PackResult(CourseContent Main, CourseContent Challenge, int FilesMade);

/// <summary>Builds all that is served from the sources in the repository.</summary>
public static class Packer
{
    static readonly TimeSpan Patience = TimeSpan.FromMinutes(5);

    public static PackResult Run(PackFolders folders)
    {
        using var turn = WaitForTurn(folders.Media);

        // What a killed packer was writing.
        Shelf.DeleteAll(folders.Media, "*.tmp");
        Shelf.DeleteAll(folders.Packaged, "*.tmp");

        var (shelf, library) = (new Shelf(folders.Media), Path.Combine(folders.Repository, "library"));
        var assets = new SourceFolder(Path.Combine(folders.Repository, "src"));
        var games = new ScenePacker(assets, shelf).Pack(folders.Packaged);
        var (main, challenge) = new LibraryPacker(library, assets, games, shelf).Pack();
        Files.Write(Path.Combine(folders.Media, GameList), Json.Bytes(games));
        CourseWriter.Publish(folders.Media, main);
        CourseWriter.Publish(folders.Media, challenge);
        shelf.Sweep(Stories, Activities, Words, Thumbs, Audio, Videos, Games, Groups);
        return new(main, challenge, shelf.Made);
    }

    /// <summary>Builds and test runs may pack at once. The system frees the lock however its holder ends.</summary>
    static FileStream WaitForTurn(string media)
    {
        Directory.CreateDirectory(media);
        for (var waiting = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                return new(Path.Combine(media, ".lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (waiting.Elapsed < Patience)
            {
                // Another packer is at work.
            }
        }
    }
}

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

        var shelf = new Shelf(folders.Media);
        var assets = new SourceFolder(Path.Combine(folders.Repository, "src"));
        var library = new LibraryPacker(Path.Combine(folders.Repository, "library"), assets, shelf);
        var (main, challenge) = library.Pack();
        var thumbs = library.GameThumbs();
        VoicePacker.Pack(Path.Combine(folders.Repository, "library"), shelf);
        var games = new ScenePacker(assets, shelf).Pack(folders.Packaged);
        Files.Write(Path.Combine(folders.Media, GameList), Json.Bytes(games));
        main = main with { Games = [.. games.Select(game => new GameEntry(game.Id, game.Name, thumbs[game.Id].FirstOrDefault("")))] };
        CourseWriter.Publish(folders.Media, main);
        CourseWriter.Publish(folders.Media, challenge);
        shelf.Sweep(Stories, Activities, Words, Thumbs, Audio, Videos, Games, Groups, Voices);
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

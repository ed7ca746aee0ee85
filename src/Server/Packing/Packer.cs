using System.Diagnostics;
using static Pivran.Server.MediaLayout;

namespace Pivran.Server;

/// <param name="Media">Receives what the server serves.</param>
/// <param name="Packaged">Receives what the program needs before its first download.</param>
public sealed record PackFolders(string Repository, string Media, string Packaged);

/// <param name="FilesMade">How many served files had changed.</param>
/// <param name="Warnings">What sources wait for that lack a voice, and voices that may be wrong.</param>
public sealed record PackResult(
    CourseContent Main, CourseContent Challenge, int FilesMade, IReadOnlyList<SourceException> Warnings);

/// <summary>Builds all that is served from the sources in the repository.</summary>
public static class Packer
{
    static readonly TimeSpan LockTimeout = TimeSpan.FromMinutes(5);

    public static PackResult Run(PackFolders folders)
    {
        using var mediaLock = AcquireLock(folders.Media);

        // What a killed packer was writing.
        ContentStore.DeleteAll(folders.Media, "*.tmp");
        ContentStore.DeleteAll(folders.Packaged, "*.tmp");

        var repository = Path.GetFullPath(folders.Repository);
        var store = new ContentStore(folders.Media);
        var library = Path.Combine(repository, "library");
        var assets = new SourceFolder(Path.Combine(repository, "src"));
        var scenes = new ScenePacker(assets, store);
        var voices = new VoiceLibrary(store);
        var mistakes = new Mistakes();
        var games = mistakes.Try(() => scenes.Pack(folders.Packaged))!;
        var (main, challenge) = mistakes.Try(() =>
            new LibraryPacker(library, assets, new(scenes.ReadGames), store, voices).Pack());
        mistakes.Try(() => WrittenStoryPacker.Pack(library, new(library, assets), voices, store, folders.Media));
        mistakes.Throw(voices.Unspoken.Warnings);

        Files.Write(Path.Combine(folders.Media, GameList), Json.Bytes(games));
        CourseWriter.Publish(folders.Media, main);
        CourseWriter.Publish(folders.Media, challenge);
        store.Sweep(Stories, Activities, Words, Thumbs, Audio, Videos, Games, Groups);
        return new(main, challenge, store.Made, voices.Unspoken.Warnings);
    }

    /// <summary>Builds and test runs may pack at once. The system frees the lock however its holder ends.</summary>
    static FileStream AcquireLock(string media)
    {
        Directory.CreateDirectory(media);
        for (var waiting = Stopwatch.StartNew(); ; Thread.Sleep(50))
        {
            try
            {
                return new(Path.Combine(media, ".lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
            }
            catch (IOException) when (waiting.Elapsed < LockTimeout)
            {
                // Another packer is at work.
            }
        }
    }
}

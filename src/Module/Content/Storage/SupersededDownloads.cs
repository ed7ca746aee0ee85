using Newtonsoft.Json.Linq;
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

/// <summary>
/// A new version of a story, an activity, an audio book or a game comes under a new name. The old files can no longer be opened, and would
/// fill the disk.
/// </summary>
public static class SupersededDownloads
{
    const string Tag = "[SupersededDownloads]";

    static readonly TaggedLog log = new(Tag);

    /// <summary>After a course update, for which no story and no game may be open. What is being downloaded stays.</summary>
    public static void Remove() => Attempt.To($"{Tag} Old downloads could not be removed: ", () =>
    {
        var database = DatabaseHelper.Instance.SQLManager;
        RemoveAllBut(BundlesOfStories(database), StoryDownload.Bundles, "*.bundle");

        var ofStories = Archives(database, $"StoryActivity");
        RemoveAllBut(ofStories, StoryDownload.ZipActivitys, "*.zip");
        RemoveAllBut(ofStories, StoryDownload.ExtractActivitys, "*");

        var ofLessons = Archives(database, $"LessonActivity");
        RemoveAllBut(ofLessons, LessonDownload.ZipActivitys, "*.zip");
        RemoveAllBut(ofLessons, LessonDownload.ExtractActivitys, "*");

        var recordings = database.Table<AudioBook>().Select(book => ContentFiles.Recording(book.audioPath));
        RemoveAllBut(Named(recordings), AudioBookDownload.AudioFiles, "*");

        var games = database.Table<GameData>().Select(GameDataDownloadManager.ZipName);
        RemoveAllBut([.. games], GameDataDownloadManager.gameDownloadPath, "*.zip");
    });

    static void RemoveAllBut(HashSet<string> wanted, string folder, string pattern)
    {
        // A course that names none is more likely damaged than empty.
        if (wanted.Count == 0 || !Directory.Exists(folder))
            return;

        foreach (var path in Directory.GetFileSystemEntries(folder, pattern))
        {
            var name = Path.GetFileName(path);
            if (name.StartsWith('.') || name.EndsWith(".tmp") || wanted.Contains(name))
                continue;

            Files.Delete(path);
            log.Info($"Removed {name}");
        }
    }

    /// <summary>Lessons name the bundles of their stories themselves.</summary>
    static HashSet<string> BundlesOfStories(SqlManager database) => Named(
    [
        .. database.QueryGeneric("""
            SELECT fileBundle AS name FROM Story
            UNION SELECT fileBundle FROM ReadingChallengeStory
            """).Select(row => row.Text("name")),
        .. database.QueryGeneric("SELECT DISTINCT storyDataJson AS story FROM LessonActivity WHERE storyDataJson IS NOT NULL")
            .Select(row => (string?)JObject.Parse(row.Text("story")!)["file_bundle"]),
    ]);

    /// <summary>With the names that they are unpacked under: a download leaves the extension out, and playing keeps it.</summary>
    static HashSet<string> Archives(SqlManager database, Sql table)
    {
        var archives = Named(
            database.QueryGeneric($"SELECT DISTINCT urlDownload AS name FROM {table}").Select(row => row.Text("name")));
        return [.. archives, .. archives.Select(name => Path.GetFileNameWithoutExtension(name))];
    }

    static HashSet<string> Named(IEnumerable<string?> paths) =>
        [.. paths.Select(ContentFiles.LastName).Where(name => name.Length > 0)];
}

using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Data;
using Pivran.Service.Helper;

namespace Pivran.Course;

/// <summary>
/// A new version of a story comes under a new name. Its old bundle can no longer be opened, and would fill the disk.
/// </summary>
public static class SupersededBundles
{
    const string Tag = "[SupersededBundles] ";

    /// <summary>After a course update, for which no story may be open. A bundle that is being downloaded stays.</summary>
    public static void Remove() => Attempt.To($"{Tag}Old story bundles could not be removed: ", () =>
    {
        var folder = StaticStorage.StoryDownload.Bundles;
        var wanted = NamesInUse(DatabaseHelper.Instance.SQLManager);
        wanted.Remove("");

        // A course without any story is more likely damaged than empty.
        if (wanted.Count == 0 || !Directory.Exists(folder))
            return;

        foreach (var bundle in Directory.GetFiles(folder, "*.bundle").Where(path => !wanted.Contains(Path.GetFileName(path))))
        {
            Files.Delete(bundle);
            DebugPivran.Log(() => $"{Tag}Removed {Path.GetFileName(bundle)}");
        }
    });

    /// <summary>Lessons name the bundles of their stories themselves.</summary>
    static HashSet<string> NamesInUse(SqlManager database) =>
    [
        .. database.QueryGeneric("""
            SELECT fileBundle AS name FROM Story
            UNION SELECT fileBundle FROM ReadingChallengeStory
            """).Select(row => ContentFiles.LastName(row.Text("name"))),
        .. database.QueryGeneric("SELECT DISTINCT storyDataJson AS story FROM LessonActivity WHERE storyDataJson IS NOT NULL")
            .Select(row => ContentFiles.LastName((string?)JObject.Parse(row.Text("story")!)["file_bundle"])),
    ];
}

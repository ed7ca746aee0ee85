using Pivran.Config;
using Pivran.Data.CourseInstall;
using Pivran.Game.Helper;
using Pivran.Server;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Desktop;

/// <summary>What the module has kept from another version of the program, and would go on using beside this one's media.</summary>
sealed class VersionLeftovers(string mediaFolder)
{
    public void Discard()
    {
        Log.Guard(DiscardEarlierFilm);
        Log.Guard(DiscardNewerCourses);
    }

    /// <summary>
    /// The module fetches the film about "My stories" once and keeps it for good, but a newer program may bring a newer film.
    /// </summary>
    void DiscardEarlierFilm()
    {
        var film = Path.Combine(mediaFolder, MediaLayout.MyStoriesTutorial);
        var kept = Path.Combine(StaticStorage.AIGenStoryTutorial.Videos, Path.GetFileName(film));
        if (File.Exists(film) && Files.SizeOf(film) != Files.SizeOf(kept))
            Files.Delete(kept);
    }

    /// <summary>
    /// The module never fetches an older course by itself. The one of a newer program names files that only that program has.
    /// </summary>
    void DiscardNewerCourses()
    {
        if (COURSE_IDS.Any(IsNewer))
            CourseUpdatePlanner.Invalidate(Enum.GetValues<TYPE_DATA>());

        bool IsNewer(int courseId) => SimpleStorageHelper.GetIntegerForKey(GetCourseVersionKey(courseId))
            > PublishedCourse.Read(mediaFolder, courseId)?.Version;
    }
}

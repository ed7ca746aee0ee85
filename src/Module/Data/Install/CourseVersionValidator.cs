using Pivran.Data.Models.DTO;
using Pivran.Game.Helper;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Data.CourseInstall;

public sealed class CourseVersionValidator
{
    /// <summary>Only a higher version is fetched: a server that goes back changes nothing here.</summary>
    public bool IsUpdateRequired(int courseId, CourseInfo? remote)
    {
        if (remote == null) return false;

        var local = SimpleStorageHelper.GetIntegerForKey(GetCourseVersionKey(courseId));
        DebugPivran.Log(() => $"So sánh phiên bản (course {courseId}) - Remote: {remote.Version}, Local: {local}");
        return local < remote.Version;
    }
}

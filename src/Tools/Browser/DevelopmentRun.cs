using Pivran.Config;
using Pivran.Course;
using Pivran.Data;
using Pivran.Data.CourseInstall;
using Pivran.Game.SyncSystem.Core;
using Pivran.User;

namespace Pivran.Tools;

/// <summary>Marks a component for whose scene the browser first starts its server and the services.</summary>
public interface INeedsServer;

/// <summary>What the boot does for a family, done for a tool that runs without a host.</summary>
public static class DevelopmentRun
{
    /// <summary>The development account brings the environment "dev" with it.</summary>
    public static void SignIn() => UserData.InitializeWithDefaults();

    /// <summary>Signs in and brings the course into the database. Without the server, what is there already must do.</summary>
    public static async Task<CourseDataManager> OpenCourse()
    {
        SignIn();
        SyncHelper.Instance.Initialize();
        _ = new CourseRepository();
        if ((await new CourseGetRemoteData().FetchAppDataAsync())?.PathDownload is { } paths)
        {
            CourseInstallConfig.Initialize(paths);
            await CheckUpdateDataState.ExecuteUpdateCourseDataStep();
        }

        return new();
    }
}

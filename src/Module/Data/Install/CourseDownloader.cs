using Pivran.Config;
using Pivran.Data.Models.DTO;
using Pivran.Model.EventTracking;
using Pivran.Support;
using Pivran.Tracking;

namespace Pivran.Data.CourseInstall;

using Pivran.Support.Download;

public sealed class CourseDownloader
{
    /// <summary>The path of the course's bundle, fetched anew; null when the transfer fails. Progress goes from 0 to 1.</summary>
    public async Task<string?> DownloadPackageAsync(PathInstall pathInstall, int courseId, Action<float>? onProgress = null)
    {
        var fileName = pathInstall.Courses?.GetValueOrDefault($"{courseId}")?.PathBundle ?? "";
        var file = new InfoItem(pathInstall.PathCourseInstallBundle + fileName, BuildLocalSavePath(fileName, courseId));
        var transfer = new TaskCompletionSource<string>();
        SupportSystem.Require<IDownloadService>(SupportSystem.ServiceIDs.DownloadServiceVer2).DownLoadFile(new(
            file, isPriority: false, ReportProgress,
            successCallback: path => transfer.TrySetResult($"{path}"),
            errorCallback: reason => transfer.TrySetException(new IOException($"{reason}"))));

        try
        {
            return await transfer.Task;
        }
        catch (Exception error)
        {
            EventTrackingHelper.Instance.PushEventLostConnection(
                "DownloadCourseInstall", screenName: null, error.Message, itemId: null, fileName, DownloadType.None);
            DebugPivran.LogError(() => $"Lỗi khi tải file: {error.Message}");
            return null;
        }

        // The service counts in percent, or in bytes when the server has not said how many will come.
        void ReportProgress(object progress)
        {
            if (progress is float percent) onProgress?.Invoke(percent / 100);
        }
    }

    /// <summary>Creates the folder. The name comes from the server: one that leaves the course's folder is refused.</summary>
    public static string BuildLocalSavePath(string fileName, int courseId)
    {
        var folder = Folders.Persistent + StaticStorage.CourseInstall.GetRelativePath(courseId);
        var path = Files.Within(folder, fileName.TrimStart('/'));
        Files.CreateFolder(Path.GetDirectoryName(path)!);
        return path;
    }
}

/*
 * Fetches the manifest, checks it, and then takes the courses in the order of COURSE_IDS, one
 * after another. For each course a version check decides whether to download its package, from
 * which a plan of the newer files is made and written by the repository. Failures inside that
 * chain become exceptions, which are caught per course, so one broken course does not stop the
 * next. A failure before the loop ends the whole run with false.
 */
using Pivran.Config;
using Pivran.Data.Models.DTO;
using Pivran.Data.Models.ORM;
using Pivran.Game.Helper;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Data.CourseInstall;

/// <summary>Brings the content tables up to the server's manifest, course by course. Nothing here throws or retries.</summary>
public sealed class CourseUpdateManager
{
    /// <summary>True when every course that the manifest names is current afterwards.</summary>
    public async Task<bool> StartUpdateFlowAsync()
    {
        Note($"LOG TIME 2.1 : {Clock.RealTime}");
        Note("Bắt đầu quy trình kiểm tra cập nhật (đa khóa học)...");
        try
        {
            var manifest = await new CourseGetRemoteData().FetchAppDataAsync()
                ?? throw new IOException("Không thể lấy dữ liệu từ server.");
            // Checked once for the whole run: ProcessCourseUpdate relies on PathInstall being
            // present when it starts a download.
            if (manifest is not { PathInstall.Courses: { } courses, PathDownload: { } addresses })
                throw new InvalidDataException("Dữ liệu khóa học không hợp lệ từ server.");

            CourseInstallConfig.Initialize(addresses);

            // Before any version is believed: the repository notices a lost database, and takes the versions back.
            await Worker.Run(() => new CourseRepository());
            await InitializeAndUpdateGameDataAsync(manifest);

            // Stays true when the manifest names none of the courses, since a course that is
            // absent only gets a warning. One false result keeps it false, yet the remaining
            // courses are still processed.
            var allCourseSucceeded = true;
            foreach (var courseId in COURSE_IDS)
            {
                if (courses.GetValueOrDefault($"{courseId}") is { } course)
                    allCourseSucceeded &= await ProcessCourseUpdate(manifest, courseId, course);
                else
                    DebugPivran.LogWarning(() => $"Course {courseId} was not found in the manifest.");
            }

            return allCourseSucceeded;
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"QUÁ TRÌNH CẬP NHẬT BỊ HỦY BỎ: {error.Message}");
            return false;
        }
    }

    /// <summary>Notes which bundle each game has now. The update goes on whether or not that works.</summary>
    public async Task InitializeAndUpdateGameDataAsync(AppData manifest)
    {
        Attempt.To("Lỗi khi khởi tạo GameData: ", () =>
        {
            Note("Khởi tạo và cập nhật GameData...");
            DataRepositoryHelper.Instance.InitializeGameDataTable();
            if (manifest.GameBundles is not { Count: > 0 } games)
                Note("Không có game bundles để cập nhật.");
            else if (DataRepositoryHelper.Instance.UpsertGameDataBulk(games.ConvertAll(game => new GameData(game))))
                Note($"Đã xử lý {games.Count} game bundles từ API.");
            else
                DebugPivran.LogError(() => "Bulk upsert GameData thất bại.");
        });
        await Wait.Frame();
    }

    /// <summary>The course's version is stored last, so that the next run repeats an install that was cut short.</summary>
    public async Task<bool> ProcessCourseUpdate(AppData manifest, int courseId, CourseInfo course)
    {
        Note($"[CourseUpdate] Chuẩn bị cập nhật course {courseId}");
        try
        {
            // With version 5 in the manifest, a stored 4 goes on to the download, while a stored 5
            // or 6 counts as success at once. Invalidate stores -1, which makes the course due
            // again.
            if (!new CourseVersionValidator().IsUpdateRequired(courseId, course))
            {
                Note($"Course {courseId} đã ở phiên bản mới nhất ({course.Version}). Bỏ qua cập nhật.");
                return true;
            }

            NoteTime("2.2", courseId);
            Note($"Phát hiện phiên bản mới cho course {courseId}. Bắt đầu tải về...");
            var path = await new CourseDownloader().DownloadPackageAsync(manifest.PathInstall!, courseId,
                    progress => Note($"Course {courseId} download progress: {progress:P0}"))
                ?? throw new IOException($"Tải gói cập nhật khóa {courseId} thất bại.");

            // The plan carries the parsed records, so the package can be released before the
            // writing starts.
            var plan = await PlanFrom(path, courseId);

            NoteTime("2.5", courseId);
            // An empty plan also gives true: the course version then moves up although no file was
            // newer. The repository reports failure as false, and throwing here keeps the version
            // below from being stored.
            if (!await new CourseRepository().ApplyUpdatePlanAsync(plan))
                throw new IOException($"Ghi dữ liệu khóa {courseId} vào database thất bại.");

            NoteTime("2.6", courseId);
            SimpleStorageHelper.SetIntegerForKey(GetCourseVersionKey(courseId), course.Version);
            Preferences.Save();
            Note($"Course {courseId} cập nhật thành công phiên bản {course.Version}");
            return true;
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"QUÁ TRÌNH CẬP NHẬT KHÓA {courseId} BỊ HỦY BỎ: {error.Message}");
            return false;
        }
    }

    static async Task<DatabaseUpdatePlan> PlanFrom(string path, int courseId)
    {
        var processor = new CourseDataProcessor();
        try
        {
            NoteTime("2.3", courseId);
            var bundle = await processor.ProcessPackage(path)
                ?? throw new InvalidDataException($"Xử lý AssetBundle khóa {courseId} thất bại.");

            NoteTime("2.4", courseId);
            // Awaited inside the try, because the files are read from the bundle on a worker.
            // Returning the bare task would release the package while it is still being read.
            return await new CourseUpdatePlanner().CreateUpdatePlan(bundle, courseId)
                ?? throw new InvalidDataException($"Tạo kế hoạch cập nhật khóa {courseId} thất bại.");
        }
        finally
        {
            processor.ReleasePackage(path);
        }
    }

    /// <summary>
    /// Neighbouring steps give durations: 2.2 to 2.3 is the download, 2.3 to 2.4 the unpacking, 2.4
    /// to 2.5 the planning and 2.5 to 2.6 the writing.
    /// </summary>
    static void NoteTime(string step, int courseId) => Note($"LOG TIME {step} ({courseId}) : {Clock.RealTime}");

    static void Note(string text) => DebugPivran.Log(() => text);
}

using Pivran.Data.Models.DTO;
using Pivran.Model.EventTracking;
using Pivran.Support.API;
using Pivran.Tracking;

namespace Pivran.Data.CourseInstall;

using Pivran.Game.Helper;

public sealed class CourseGetRemoteData
{
    const string Endpoint = "api/v3/course-install/get-resources";

    /// <summary>The course manifest, or null after any failure. It is never stored, so there is none to fall back on.</summary>
    public async Task<AppData?> FetchAppDataAsync()
    {
        try
        {
            return await APIHelper.Instance.GetAsync<AppData>(Service.PlatformGo, Endpoint);
        }
        catch (Exception error)
        {
            EventTrackingHelper.Instance.PushEventLostConnection(
                "GetResources", screenName: null, error.Message, itemId: null, Endpoint, DownloadType.None);
            DebugPivran.LogError(() => error is ApiException refusal
                ? $"Lỗi khi lấy AppData: {refusal.StatusCode} - {error.Message}"
                : $"Một lỗi không mong muốn đã xảy ra khi lấy AppData: {error.Message}");
            return null;
        }
    }
}

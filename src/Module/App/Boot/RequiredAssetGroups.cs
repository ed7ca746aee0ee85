using Pivran.Game.Helper;

namespace Pivran.Course;

/// <summary>
/// The asset groups that the module cannot run without. The second boot state fetches them, the third waits for them.
/// </summary>
static class RequiredAssetGroups
{
    public const string FailureMessage =
        "Failed to download required content. Please check your internet connection and try again.";

    static readonly TaggedLog log = new("[GetDataFlutterState]");

    /// <summary>The videos may arrive after the boot has ended.</summary>
    static readonly string[] Awaited = [.. AddressableHelper.RequiredGroups.Except(["video"])];

    static int downloads;

    public static bool IsDownloading => downloads > 0;

    static RequiredAssetGroups() => Runtime.OnReset(() => downloads = 0);

    public static async Task WhenServiceIsReady()
    {
        while (!AddressableHelper.Instance.IsServiceReady())
            await Wait.Frame();
    }

    /// <summary>Those that the boot is still waiting for.</summary>
    public static string[] Missing() => Array.FindAll(Awaited, AddressableHelper.Instance.IsNeedDownload);

    /// <summary>Fetches all that are missing at once. True when none is missing afterwards.</summary>
    public static async Task<bool> Download()
    {
        downloads++;
        try
        {
            log.Info("Starting Addressable groups download");
            await WhenServiceIsReady();
            log.Info("AddressableService is ready");
            return await Download([.. AddressableHelper.RequiredGroups.Where(NeedsDownload)]);
        }
        catch (Exception error)
        {
            log.Error($"Exception during Addressable download: {error.Message}");
            log.Error($"Download StackTrace: {error.StackTrace}");
            return false;
        }
        finally
        {
            downloads--;
        }
    }

    static bool NeedsDownload(string group)
    {
        var needed = AddressableHelper.Instance.IsNeedDownload(group);
        log.Info($"Group '{group}' {(needed ? "needs download" : "already downloaded")}");
        return needed;
    }

    static async Task<bool> Download(string[] groups)
    {
        if (groups is [])
        {
            log.Info("All required groups already downloaded");
            return true;
        }

        log.Info($"Starting parallel download of {groups.Length} groups");
        var results = await Task.WhenAll(groups.Select(group =>
            AddressableHelper.Instance.DownloadGroupAsync(group, progress => log.Info($"{group} download progress: {progress:P}"))));
        foreach (var (group, succeeded) in groups.Zip(results))
            Tell(succeeded, $"Successfully downloaded group: {group}", $"Failed to download group: {group}");

        return Tell(
            !results.Contains(false),
            "All Addressable groups downloaded successfully",
            "Some Addressable groups failed to download");
    }

    static bool Tell(bool succeeded, string success, string failure)
    {
        if (succeeded)
            log.Info(success);
        else
            log.Warning(failure);
        return succeeded;
    }
}

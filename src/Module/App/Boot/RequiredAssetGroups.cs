using Pivran.Game.Helper;

namespace Pivran.Course;

/// <summary>
/// The asset groups that the module cannot run without. The second boot state fetches them, the third waits for them.
/// </summary>
static class RequiredAssetGroups
{
    public const string FailureMessage =
        "Failed to download required content. Please check your internet connection and try again.";

    const string Tag = "[GetDataFlutterState]";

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
            Note("Starting Addressable groups download");
            await WhenServiceIsReady();
            Note("AddressableService is ready");
            return await Download([.. AddressableHelper.RequiredGroups.Where(NeedsDownload)]);
        }
        catch (Exception error)
        {
            DebugPivran.LogError(() => $"{Tag} Exception during Addressable download: {error.Message}");
            DebugPivran.LogError(() => $"{Tag} Download StackTrace: {error.StackTrace}");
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
        Note($"Group '{group}' {(needed ? "needs download" : "already downloaded")}");
        return needed;
    }

    static async Task<bool> Download(string[] groups)
    {
        if (groups is [])
        {
            Note("All required groups already downloaded");
            return true;
        }

        Note($"Starting parallel download of {groups.Length} groups");
        var results = await Task.WhenAll(groups.Select(group =>
            AddressableHelper.Instance.DownloadGroupAsync(group, progress => Note($"{group} download progress: {progress:P}"))));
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
            Note(success);
        else
            DebugPivran.LogWarning(() => $"{Tag} {failure}");
        return succeeded;
    }

    static void Note(string text) => DebugPivran.Log(() => $"{Tag} {text}");
}

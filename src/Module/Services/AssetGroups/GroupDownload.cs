/*
 * Brings one asset group onto the device and judges whether it is there. The constructor starts
 * Run at once, and Outcome gives true when an attempt has downloaded the archive, unpacked it into
 * the shared folder and found its bundles intact. The stored mark is removed before the first
 * attempt and set only after a good one. Results of bundle checks are kept in Sound, which all
 * instances and the static checks share.
 */
using System.Collections.Concurrent;
using Pivran.Game.Helper;

namespace Pivran.Support.Addressable;

/// <summary>One group on its way to the device: fetched, unpacked and marked, in up to three attempts.</summary>
sealed class GroupDownload
{
    const int maxRetry = 3;

    static readonly TaggedLog log = new("[AddressableService]");

    /// <summary>Whether a bundle was sound when it was read to its end: the boot asks ten times a second.</summary>
    static readonly ConcurrentDictionary<Bundle, bool> Sound = [];

    readonly AddressableGroupInfo group;
    readonly string address;

    static GroupDownload() => Runtime.OnReset(Sound.Clear);

    public GroupDownload(AddressableGroupInfo group, string baseUrl, int? failedAttempts)
    {
        this.group = group;
        address = baseUrl + group.downloadUrl;
        var count = failedAttempts is null ? "" : $" / retry: {failedAttempts}/{maxRetry}";
        log.Info($"Start Download Addressable Group: {group.downloadUrl}{count}");
        // Must stay last: Run executes on the caller's stack up to its first real wait and already
        // reads group and address. A count of 0 or null gives three attempts, 2 gives one.
        Outcome = Run(failedAttempts ?? 0);
    }

    public event Action<float>? Progressed;

    public Task<bool> Outcome { get; }

    /// <summary>Marked as downloaded, with at least one file at the top of the folder and no bundle that is damaged.</summary>
    public static bool IsOnDevice(AddressableGroupInfo group)
    {
        // The mark is asked first. Run removes it before fetching, so a check during a download
        // ends here and leaves half-unpacked bundles alone.
        if (!SimpleStorageHelper.GetBoolForKey(FlagOf(group)) || !IsFileExist(group))
            return false;
        if (BundlesOpen(group))
            return true;

        Unmark(group);
        return false;
    }

    public static void Unmark(AddressableGroupInfo group) => SimpleStorageHelper.DeleteKey(FlagOf(group));

    static string FlagOf(AddressableGroupInfo group) => $"AG_Downloaded_{group.groupName.ToLowerInvariant()}";

    static bool IsFileExist(AddressableGroupInfo group) => FilesOf(group) is not [];

    /// <summary>
    /// Only the top level is searched, and the underscore keeps groups apart: "story" finds
    /// Story_1.bundle but not storybook_1.bundle.
    /// </summary>
    static FileInfo[] FilesOf(AddressableGroupInfo group) => Directory.Exists(Catalogue.GroupFolder)
        ? Array.FindAll(new DirectoryInfo(Catalogue.GroupFolder).GetFiles(),
            file => file.Name.StartsWith($"{group.groupName}_", StringComparison.OrdinalIgnoreCase))
        : [];

    /// <summary>Deletes one that does not: the next archive may have none of that name to replace it.</summary>
    static bool BundlesOpen(AddressableGroupInfo group)
    {
        // Does not stop at the first bad bundle, so one pass deals with all of them. Other kinds
        // of file are not checked, and a group without bundles passes.
        var damaged = Array.FindAll(FilesOf(group), file => file.Extension == ".bundle" && !IsSound(file));
        foreach (var file in damaged)
        {
            log.Error($"{file.Name} is damaged, so its group counts as not downloaded");
            Log.Guard(file.Delete);
        }

        return damaged is [];
    }

    static bool IsSound(FileInfo file)
    {
        // Length and write time belong to the key, so a replaced file that differs in either is
        // checked anew, while an unchanged one is answered from Sound.
        var bundle = new Bundle(file.FullName, file.Length, file.LastWriteTimeUtc);
        return Sound.GetOrAdd(bundle, _ => AssetContainer.IsIntact(bundle.Path));
    }

    async Task<bool> Run(int failedAttempts)
    {
        // With an old mark still stored, a program killed while unpacking would take half a group for a whole one.
        Unmark(group);
        Preferences.Save();

        // Starting from 0, failures are logged as 0/3, 1/3 and 2/3; starting from 3, nothing is
        // tried and the result is false.
        for (; failedAttempts < maxRetry; failedAttempts++)
        {
            if (await TryOnce())
            {
                SimpleStorageHelper.SetBoolForKey(FlagOf(group), true);
                return true;
            }

            log.Error($"Download Assets Failed: {group.downloadUrl} / retry: {failedAttempts}/{maxRetry}");
        }

        return false;
    }

    /// <summary>
    /// The three kinds of exception caught here count as a failed attempt; any other ends Run and
    /// surfaces from Outcome.
    /// </summary>
    async Task<bool> TryOnce()
    {
        try
        {
            return await DownloadAndExtractGroup();
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or UriFormatException)
        {
            log.Error(error.Message);
            return false;
        }
    }

    async Task<bool> DownloadAndExtractGroup()
    {
        var archive = Files.Within(Catalogue.GroupFolder, $"{group.groupName}_{group.version}.zip");
        log.Info($"Downloading group '{group.groupName}' from: {address}");
        using var transfer = await FileTransfer.To(archive);
        Files.Delete(archive);

        var result = await transfer.Fetch(HttpCall.ParseUrl(address), (received, total) =>
        {
            if (total > 0)
                Progressed?.Invoke((float)received / total);
        });
        if (result.IsSuccess)
            return await Worker.Run(() => Unpack(archive));

        // A refusal by the server and a broken connection differ only in the log: both use up one
        // attempt.
        if (result is { State: HttpState.Finished, Response: { } refusal })
        {
            Log.Warning(ServerRefusal.Describe(refusal));
            return false;
        }

        Log.Info($"<color=red>Download Failed: {address}</color>");
        Log.Info($"Download error {result.State}");
        Log.Info($"error api download link {address} - code :  - {result.State}");
        return false;
    }

    bool Unpack(string archive)
    {
        log.Info($"Download success: {address}");
        var unpacked = false;
        // The flag is read straight after Extract returns, so this counts on the callbacks having
        // run by then.
        ZipUtil.Extract(archive, Catalogue.GroupFolder, () => unpacked = true,
            () => Log.Info($"error api download failed {address}"));
        // Deleted whether or not unpacking worked. The archive's name carries the group's prefix,
        // so a leftover would count in IsFileExist as a file of the group.
        Files.Delete(archive);
        return unpacked && BundlesOpen(group);
    }

    readonly record struct Bundle(string Path, long Length, DateTime Written);
}

/*
 * Tries the download service from the keyboard, with items built by Sample. The service reports
 * back through callbacks that write to the log, so the key handlers do not wait for a result.
 */
using Pivran.Config;

namespace Pivran.Support.Download;

/// <summary>For developers: T downloads a sample zip and asks its size, L downloads it 101 times at once.</summary>
public sealed class Test : Component
{
    /// <summary>Below the media server's base address.</summary>
    [Scene] public string sampleZip = "sample.zip";

    static IDownloadService Downloads => SupportSystem.Require<IDownloadService>(SupportSystem.ServiceIDs.DownloadServiceVer2);

    protected override void OnFrame()
    {
        if (Input.KeyWentDown(Key.T))
            DownloadOneFile();
        else if (Input.KeyWentDown(Key.L))
            DownloadListFile();
    }

    static void ShowProgress(object progress) => Log.Error($"progess % : {progress}");

    void DownloadOneFile()
    {
        var item = Sample("");
        // The size check and the download are two requests for the same item; the second does not
        // wait for the first's callback.
        Downloads.CheckSizeFile(new ItemDownload(item, isPriority: false, successCallback: size => Log.Error($"Size {size}")));
        Downloads.DownLoadFile(new ItemDownload(item, isPriority: false, ShowProgress, path => Log.Error($"path {path}")));
    }

    /// <summary>
    /// Suffixes _0 to _100 give the copies of one address their own target files: sample_3.zip for
    /// index 3.
    /// </summary>
    void DownloadListFile() => Downloads.DownLoadListFile(
        new ListItemDownload([.. Enumerable.Range(0, 101).Select(index => Sample($"_{index}"))], false, ShowProgress));

    InfoItem Sample(string suffix) => new(
        ServerSettings.MediaBaseUrl + sampleZip,
        Path.Combine(Folders.Persistent, "zips", "activities", $"{Path.GetFileNameWithoutExtension(sampleZip)}{suffix}.zip"));
}

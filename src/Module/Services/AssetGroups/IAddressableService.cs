namespace Pivran.Support.Addressable;

public interface IAddressableService
{
    /// <summary>Fetches and unpacks a group unless it is there already. Progress runs from 0 to 1.</summary>
    Task<bool> DownloadGroupAsync(string groupName, Action<float>? onProgress = null);

    bool IsNeedDownload(string groupName);

    /// <summary>Calls back once, with a failure too; for an empty address at once, with a handle that is not valid.</summary>
    void LoadAssets<T>(string? address, Action<AssetHandle<T>>? callback) where T : class;

    void ReleaseAssets<T>(AssetHandle<T>? handle) where T : class;

    /// <summary>Asks the main catalogue only, and answers false until that has been read.</summary>
    bool HasKey(string? key);

    bool IsServiceActive();
}

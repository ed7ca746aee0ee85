using Pivran.Support;
using Pivran.Support.Addressable;

namespace Pivran.Game.Helper;

/// <summary>The front through which the boot checks and fetches the asset groups.</summary>
public sealed class AddressableHelper
{
    public static readonly IReadOnlyList<string> RequiredGroups =
        ["story", "lesson", "audiobook", "popup", "video", "loadingscreen"];

    static AddressableHelper? instance;

    IAddressableService? addressableService;

    static AddressableHelper() => Runtime.OnReset(() => instance = null);

    AddressableHelper() { }

    public static AddressableHelper Instance => instance ??= new();

    public IAddressableService? AddressableService
    {
        get
        {
            Initialize();
            return addressableService;
        }
    }

    /// <summary>Takes the service from the host; while there is none, every use looks again.</summary>
    public void Initialize()
    {
        if (addressableService is not null)
            return;

        addressableService = SupportSystem.Find<IAddressableService>(SupportSystem.ServiceIDs.AddressableService);
        if (addressableService is not null)
            DebugPivran.Log(() => "IAddressableService initialized ");
    }

    public bool IsServiceReady() => AddressableService?.IsServiceActive() ?? false;

    public bool IsNeedDownload(string? groupName)
    {
        var name = Normalize(groupName);
        return AddressableService?.IsNeedDownload(name) ?? false;
    }

    /// <summary>For a screen whose group the boot does not wait for. Cancelling ends the wait, not the download.</summary>
    public async Task FetchGroupIfMissing(string group, CancellationToken cancel)
    {
        if (IsServiceReady() && IsNeedDownload(group))
            await DownloadGroupAsync(group).WaitAsync(cancel);
    }

    /// <summary>Progress runs from 0 to 1.</summary>
    public Task<bool> DownloadGroupAsync(string? groupName, Action<float>? onProgress = null)
    {
        var name = Normalize(groupName);
        if (AddressableService is { } service)
            return service.DownloadGroupAsync(name, onProgress);

        DebugPivran.LogError(() => "AddressableService is not initialized");
        return Task.FromResult(false);
    }

    static string Normalize(string? groupName)
    {
        var name = (groupName ?? "").Trim().ToLowerInvariant();
        if (!RequiredGroups.Contains(name))
            DebugPivran.LogWarning(() =>
                $"Unknown addressable group: {name}. Available groups: {string.Join(", ", RequiredGroups)}");
        return name;
    }
}

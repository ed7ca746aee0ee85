using Pivran.Support;
using Pivran.Support.Addressable;

namespace Pivran.Manager.Loading;

/// <summary>
/// Loads the loading screen ahead of its use, and keeps it for the whole run. One that the program already shows is taken over.
/// </summary>
public sealed class LoadingScreenService : ServiceBase, ILoadingScreenService
{
    public const string Address = "LoadingScreenCanvas";

    static readonly TaggedLog log = new("[LoadingScreenService]");

    LoadingScreenController? view;
    AssetHandle<SceneObject>? template;
    bool isLoading;

    /// <summary>What was asked for last, which a load that ends later must respect.</summary>
    bool wantsVisible;

    public event Action? OnLoadingScreenShown;
    public event Action? OnLoadingScreenHidden;
    public event Action<string>? OnLoadingScreenLoadFailed;
    public event Action<float>? OnProgressUpdated;

    static IAddressableService? Assets => SupportSystem.Find<IAddressableService>(SupportSystem.ServiceIDs.AddressableService);

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.LoadingScreenService;

    public override void InitService(SupportSystem host)
    {
        base.InitService(host);
        if (Assets is null)
            log.Error("The AddressableService must be available and initialized before it.");
        if (World.Find<LoadingScreenController>() is { } shown)
        {
            view = shown;
            wantsVisible = true;
            shown.Owner.SetParent(Owner);
            return;
        }

        LoadTemplate();
    }

    public bool IsReady() => IsServiceActive() && Assets is not null && !isLoading;

    public bool IsVisible() => wantsVisible && view.OrNull() is { Owner.ActiveInHierarchy: true };

    public void ShowLoadingScreen()
    {
        wantsVisible = true;
        if (view.IsMissing())
        {
            LoadTemplate();
            return;
        }

        view.Owner.SetActive(true);
        Raise(nameof(OnLoadingScreenShown), () => OnLoadingScreenShown?.Invoke());
    }

    public void HideLoadingScreen()
    {
        wantsVisible = false;
        if (view.IsMissing())
            return;

        view.Owner.SetActive(false);
        view.StopContentCycle();
        Raise(nameof(OnLoadingScreenHidden), () => OnLoadingScreenHidden?.Invoke());
    }

    public void UpdateProgress(float progress)
    {
        if (view.IsMissing())
            return;

        view.UpdateLoadingProgress(progress);
        Raise(nameof(OnProgressUpdated), () => OnProgressUpdated?.Invoke(progress));
    }

    /// <summary>Gives the screen lines of text to show in turn. While the screen is being loaded the call is dropped.</summary>
    public void SetContent(IEnumerable<string> items, bool shuffle = false)
    {
        if (view.IsMissing())
            LoadTemplate(then: () => SetContent(items, shuffle));
        else
            view.SetContent(items, shuffle);
    }

    public void StartContentCycle()
    {
        if (IsVisible())
            view!.StartContentCycle();
    }

    public void StopContentCycle() => view.OrNull()?.StopContentCycle();

    protected override void OnDestroy()
    {
        if (template is not null)
            Assets?.ReleaseAssets(template);
    }

    void LoadTemplate(Action? then = null)
    {
        if (isLoading || Assets is not { } assets)
            return;

        isLoading = true;
        assets.LoadAssets<SceneObject>(Address, handle =>
        {
            isLoading = false;
            template = handle;
            if (IsDestroyed || !CreateView(handle))
                return;

            then?.Invoke();
            if (wantsVisible)
                ShowLoadingScreen();
        });
    }

    bool CreateView(AssetHandle<SceneObject> handle)
    {
        if (handle.Result is null)
            return Fail(
                $"Failed to load '{Address}' ({handle.Status}). Check that the address exists and the template is configured.");

        var screen = handle.Result.Copy(Owner);
        screen.SetActive(false);
        view = screen.Get<LoadingScreenController>();
        if (view is not null)
            return true;

        screen.Destroy();
        return Fail($"LoadingScreenController was not found on the template at '{Address}'. The template needs one.");
    }

    bool Fail(string reason)
    {
        DebugPivran.LogError(() => reason);
        Raise(nameof(OnLoadingScreenLoadFailed), () => OnLoadingScreenLoadFailed?.Invoke(reason));
        return false;
    }

    static void Raise(string name, Action raise) => Attempt.To($"Error invoking {name}: ", raise);
}

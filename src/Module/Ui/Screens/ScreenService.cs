/*
 * Handles two kinds of screens. For managed views, RequestShowView takes a kept instance or
 * creates one, Present runs its intro, and RequestCloseCurrentView runs its outro and puts it back
 * through Keep. currentView and isTransitioning let only one managed view be up or moving at a
 * time. Screens passed to ShowScreen, HideScreen and HideAndDestroyScreen belong to the caller;
 * these methods neither read nor change that state.
 */
using Pivran.Support.Addressable;
using Pivran.Tracking;

namespace Pivran.Support;

/// <summary>A managed view is created once, from the template of its class's name, and kept hidden between its shows.</summary>
public sealed class ScreenService : ServiceBase, IScreenService
{
    static readonly TaggedLog log = new("[ViewService]");

    static ScreenService() => Runtime.OnReset(() => Showing = null);

    readonly Dictionary<Type, ScreenServiceController> preloadedViews = [];
    ScreenServiceController? currentView;
    bool isTransitioning;

    /// <summary>Lets the tests break a screen that is about to be shown.</summary>
    internal static event Action<ScreenServiceController>? Showing;

    public bool IsViewShowing => !currentView.IsMissing() || isTransitioning;

    public Type? CurrentViewType => currentView.OrNull()?.GetType();

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.ScreenViewService;

    public void ShowScreen(ScreenServiceController screen, object? data = null)
    {
        screen.Owner.SetActive(true);
        // Runs between activation and OnShow; if a listener throws, neither OnShow nor the screen
        // key is reached.
        Showing?.Invoke(screen);
        screen.OnShow(data);
        if (!string.IsNullOrEmpty(screen.ScreenKey))
            TarnelTrackingContext.SetScreenKey(screen.ScreenKey);
    }

    public void HideScreen(ScreenServiceController screen)
    {
        // Guarded, so that the screen is switched off even when OnHide fails.
        Log.Guard(screen.OnHide);
        screen.Owner.SetActive(false);
    }

    public void HideAndDestroyScreen(ScreenServiceController screen, Action<SceneObject>? customDestroy = null)
    {
        screen.OnHide();
        if (customDestroy != null)
            customDestroy(screen.Owner);
        else
            screen.Owner.Destroy();
    }

    /// <summary>
    /// True means that the request was accepted, not that the view is up: the template may still
    /// fail to load, and then onShown never runs.
    /// </summary>
    public bool RequestShowView<T>(object? data, Action? onShown = null) where T : ScreenServiceController
    {
        if (IsViewShowing)
        {
            DebugPivran.LogWarning(() => $"IsViewShowing is {IsViewShowing} not show next");
            return false;
        }

        isTransitioning = true;
        // Remove takes the view out of the store while it is shown, so ClearAllPreloadedViews
        // cannot destroy it. An entry whose view has been destroyed is dropped here and a new one
        // is created.
        if (preloadedViews.Remove(typeof(T), out var kept) && !kept.IsMissing())
            Present(kept, data, onShown);
        else
            Create<T>(view => Present(view, data, onShown), onFailure: problem =>
            {
                log.Error($"View<{typeof(T).Name}>: {problem}");
                isTransitioning = false;
            });
        return true;
    }

    public void RequestCloseCurrentView(Action? onClosed = null)
    {
        if (currentView.OrNull() is not { } view || isTransitioning)
            return;

        isTransitioning = true;
        view.DoOutro(() =>
        {
            view.OnHide();
            Keep(view.GetType(), view);
            // The state is free before onClosed runs, so that callback can request the next view
            // at once.
            currentView = null;
            isTransitioning = false;
            onClosed?.Invoke();
        });
    }

    public void PreloadView<T>(Action<bool>? onPreloaded = null) where T : ScreenServiceController
    {
        if (!preloadedViews.GetValueOrDefault(typeof(T)).IsMissing() || CurrentViewType == typeof(T))
        {
            log.Info($"View<{typeof(T).Name}> đã được tải hoặc đang hiển thị.");
            onPreloaded?.Invoke(true);
            return;
        }

        Create<T>(view =>
        {
            Keep(typeof(T), view);
            log.Info($"Preload thành công View<{typeof(T).Name}>.");
            onPreloaded?.Invoke(true);
        }, onFailure: _ => onPreloaded?.Invoke(false));
    }

    public void ClearAllPreloadedViews()
    {
        foreach (var view in preloadedViews.Values)
            view.Owner.Destroy();
        preloadedViews.Clear();
        log.Info("Đã xóa tất cả các view được preload.");
    }

    void Present(ScreenServiceController view, object? data, Action? onShown)
    {
        currentView = view;
        view.Owner.SetActive(true);
        view.OnShow(data);
        view.DoIntro(() =>
        {
            // Until here close requests are ignored. The flag falls before onShown, which may thus
            // close the view again.
            isTransitioning = false;
            onShown?.Invoke();
        });
    }

    /// <summary>The instance that this one replaces could never be shown again.</summary>
    void Keep(Type type, ScreenServiceController view)
    {
        view.Owner.SetActive(false);
        // Happens when a view is preloaded while another of its type is being created for show: on
        // closing, the shown one replaces the preloaded one.
        preloadedViews.GetValueOrDefault(type)?.Owner.Destroy();
        preloadedViews[type] = view;
    }

    static void Create<T>(Action<T> onCreated, Action<string> onFailure) where T : ScreenServiceController
    {
        if (SupportSystem.Find<IAddressableService>(SupportSystem.ServiceIDs.AddressableService) is not { } assets)
        {
            onFailure("there is no asset service to load its template.");
            return;
        }

        assets.LoadAssets<SceneObject>(typeof(T).Name, load =>
        {
            var instance = load.Result?.Copy();
            if (instance?.Get<T>() is { } view)
            {
                onCreated(view);
                return;
            }

            // Reached with a copy only if it lacks the component; it is destroyed here since
            // nobody else holds it.
            instance?.Destroy();
            onFailure(instance == null ? "loading its template failed." : "its template carries no view component.");
        });
    }
}

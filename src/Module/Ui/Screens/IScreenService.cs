namespace Pivran.Support;

/// <summary>Shows the views that it manages itself, and the screens that app states have created.</summary>
public interface IScreenService
{
    /// <summary>A managed view is on screen, or on its way in or out.</summary>
    bool IsViewShowing { get; }

    /// <summary>False, and nothing happens, while <see cref="IsViewShowing"/>.</summary>
    bool RequestShowView<T>(object? data, Action? onShown = null) where T : ScreenServiceController;

    bool RequestShowView<T>(Action? onShown = null) where T : ScreenServiceController => RequestShowView<T>(null, onShown);

    /// <summary>Ignored, without the callback, when no managed view is fully shown.</summary>
    void RequestCloseCurrentView(Action? onClosed = null);

    void PreloadView<T>(Action<bool>? onPreloaded = null) where T : ScreenServiceController;

    void ShowScreen(ScreenServiceController screen, object? data = null);

    void HideScreen(ScreenServiceController screen);

    void HideAndDestroyScreen(ScreenServiceController screen, Action<SceneObject>? customDestroy = null);
}

namespace Pivran.Manager.Loading;

/// <summary>The screen that covers the module while it boots.</summary>
public interface ILoadingScreenService
{
    event Action? OnLoadingScreenShown;
    event Action? OnLoadingScreenHidden;
    event Action<string>? OnLoadingScreenLoadFailed;
    event Action<float>? OnProgressUpdated;

    void ShowLoadingScreen();
    void HideLoadingScreen();

    /// <summary>From 0 to 1.</summary>
    void UpdateProgress(float progress);

    /// <summary>Lines of text to show in turn.</summary>
    void SetContent(IEnumerable<string> items, bool shuffle = false);

    bool IsVisible();

    /// <summary>True once the first load of the screen has ended, well or badly.</summary>
    bool IsReady();
}

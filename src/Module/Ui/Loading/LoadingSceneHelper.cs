using Pivran.Manager.Loading;
using Pivran.Support;

namespace Pivran.Service.Helper;

/// <summary>The front of the loading screen. Without the service it is never ready and does nothing.</summary>
public sealed class LoadingSceneHelper
{
    long? hiddenInFrame;

    static LoadingSceneHelper() => Runtime.OnReset(() => Instance = new());

    public static LoadingSceneHelper Instance { get; private set; } = new();

    /// <summary>It was hidden in this very frame, so the window still shows it.</summary>
    public bool HasJustGone => hiddenInFrame == Clock.Frame;

    ILoadingScreenService? Screen => field ??= Initialize();

    public bool IsReady() => Screen?.IsReady() ?? false;

    public bool IsVisible() => Screen?.IsVisible() ?? false;

    public void SetProgress(int percent) => Screen?.UpdateProgress(percent / 100f);

    /// <summary>Says on the screen what takes so long; an empty text takes it away.</summary>
    public void Say(string text) => Screen?.SetContent([text]);

    public void Show()
    {
        if (Screen is not { } screen)
            return;

        StopListening(screen);
        screen.OnLoadingScreenShown += LogShown;
        screen.OnLoadingScreenHidden += LogHidden;
        screen.OnLoadingScreenLoadFailed += LogFailure;
        screen.OnProgressUpdated += LogProgress;
        screen.ShowLoadingScreen();
    }

    public void Hide()
    {
        if (Screen is not { } screen)
            return;

        StopListening(screen);
        screen.HideLoadingScreen();
        hiddenInFrame = Clock.Frame;
    }

    static ILoadingScreenService? Initialize()
    {
        var service = SupportSystem.Find<ILoadingScreenService>(SupportSystem.ServiceIDs.LoadingScreenService);
        if (service is not null)
            DebugPivran.Log(() => "LoadingSceneHelper initialized.");
        return service;
    }

    static void StopListening(ILoadingScreenService screen)
    {
        screen.OnLoadingScreenShown -= LogShown;
        screen.OnLoadingScreenHidden -= LogHidden;
        screen.OnLoadingScreenLoadFailed -= LogFailure;
        screen.OnProgressUpdated -= LogProgress;
    }

    static void LogShown() => DebugPivran.Log(() => "LoadingScreenTester: Loading screen shown event received");

    static void LogHidden() => DebugPivran.Log(() => "LoadingScreenTester: Loading screen hidden event received");

    static void LogFailure(string reason) =>
        DebugPivran.LogError(() => $"LoadingScreenTester: Loading screen load failed - {reason}");

    static void LogProgress(float progress) => DebugPivran.Log(() => $"LoadingScreenTester: Progress updated to {progress:P1}");
}

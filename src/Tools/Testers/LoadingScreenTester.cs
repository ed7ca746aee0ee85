/*
 * Puts a shared loading screen service through its steps from scene buttons, public methods or an
 * automatic start. The property finds the service on first use and attaches the logging handlers,
 * so later calls share one subscription. A simulated load is a frame loop that reports progress
 * until it is done or its token is cancelled; hiding the screen, starting another load and
 * destroying the component cancel it. Destruction also detaches the handlers and hides the screen.
 */
using Pivran.Support;
using Pivran.Tools;

namespace Pivran.Manager.Loading;

/// <summary>Drives the loading screen by hand or through a simulated load, and logs what its service reports.</summary>
public sealed class LoadingScreenTester : Component, INeedsServer
{
    const float AutoStartSeconds = 1, RestSeconds = 0.5f;

    static readonly TaggedLog log = new("LoadingScreenTester:");

    [Scene] float loadingDuration = 5;
    [Scene] bool autoStartOnAwake;
    [Scene] Button? showButton, hideButton, startLoadingButton;

    ILoadingScreenService? loadingScreenService;
    CancellationTokenSource? simulatedLoad;

    /// <summary>It is listened to from the moment in which it is first found.</summary>
    ILoadingScreenService? LoadingScreenService => loadingScreenService ??= FindAndListen();

    public void ShowLoadingScreen()
    {
        if (LoadingScreenService is not { } service)
        {
            log.Error("LoadingScreenService not found");
            return;
        }

        service.ShowLoadingScreen();
        log.Info("Loading screen shown");
    }

    public void HideLoadingScreen()
    {
        // Stops the progress loop before the screen goes, or it would go on reporting to a hidden
        // one. When the loop itself calls this at its end, no wait is left to cancel.
        simulatedLoad?.Cancel();
        if (LoadingScreenService is not { } service)
            return;

        service.HideLoadingScreen();
        log.Info("Loading screen hidden");
    }

    public void StartLoadingTest()
    {
        ShowLoadingScreen();
        if (LoadingScreenService is not { } service)
            return;

        // The earlier loop must stop before its source is replaced, or two loops would report
        // progress to the same service.
        simulatedLoad?.Cancel();
        simulatedLoad = new();
        Simulate(service, simulatedLoad.Token).Forget();
        log.Info($"Started loading test with duration {loadingDuration}s");
    }

    public void TestVisibility()
    {
        if (LoadingScreenService is { } service)
            log.Info($"Loading screen visible = {service.IsVisible()}");
    }

    protected override void OnWake()
    {
        showButton?.Clicked += ShowLoadingScreen;
        hideButton?.Clicked += HideLoadingScreen;
        startLoadingButton?.Clicked += StartLoadingTest;
        if (autoStartOnAwake)
            Tweens.After(AutoStartSeconds, StartLoadingTest).For(this);
    }

    /// <summary>The service outlives the scene, and its screen would cover the browser.</summary>
    protected override void OnDestroy()
    {
        simulatedLoad?.Cancel();
        // Reads the field and not the property, so that destruction does not look up and subscribe
        // to a service that was not used.
        loadingScreenService?.OnLoadingScreenShown -= OnLoadingScreenShown;
        loadingScreenService?.OnLoadingScreenHidden -= OnLoadingScreenHidden;
        loadingScreenService?.OnLoadingScreenLoadFailed -= OnLoadingScreenLoadFailed;
        loadingScreenService?.OnProgressUpdated -= OnProgressUpdated;
        loadingScreenService?.HideLoadingScreen();
    }

    static void OnLoadingScreenShown() => log.Info("Loading screen shown event received");

    static void OnLoadingScreenHidden() => log.Info("Loading screen hidden event received");

    static void OnLoadingScreenLoadFailed(string errorMessage) =>
        log.Error($"Loading screen load failed - {errorMessage}");

    static void OnProgressUpdated(float progress) => log.Info($"Progress updated to {progress:P1}");

    /// <summary>
    /// A null result is not kept by the caller's ??=, so the next use searches again.
    /// </summary>
    static ILoadingScreenService? FindAndListen()
    {
        var service = SupportSystem.Find<ILoadingScreenService>(SupportSystem.ServiceIDs.LoadingScreenService);
        service?.OnLoadingScreenShown += OnLoadingScreenShown;
        service?.OnLoadingScreenHidden += OnLoadingScreenHidden;
        service?.OnLoadingScreenLoadFailed += OnLoadingScreenLoadFailed;
        service?.OnProgressUpdated += OnProgressUpdated;
        return service;
    }

    /// <summary>
    /// Progress is elapsed time over duration: with 5 seconds, 2.5 gives 0.5. A duration of zero or
    /// less skips the loop and its division, and goes straight to 1.
    /// </summary>
    async Task Simulate(ILoadingScreenService service, CancellationToken cancel)
    {
        for (var elapsed = 0f; elapsed < loadingDuration; elapsed += Clock.Delta)
        {
            service.UpdateProgress(elapsed / loadingDuration);
            await Wait.Frame(cancel);
        }

        service.UpdateProgress(1);
        await Wait.Seconds(RestSeconds, cancel);
        HideLoadingScreen();
    }
}

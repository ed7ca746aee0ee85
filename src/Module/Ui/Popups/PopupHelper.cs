/*
 * Turns a call for a popup into a PopupData request and hands it to the PopupService, which queues
 * it and loads it later from its own update. The overloads of ShowPopup and ShowPriorityPopup all
 * end in Show, which checks the type and wraps the callbacks so that DisplayCoordinator hears of
 * the popup as well as the caller. The service is looked up on first use and kept in the one
 * shared instance; without it, queries answer empty, null or false.
 */
namespace Pivran.Support;

/// <summary>The front through which popups are opened. It tells the display coordinator when they come and go.</summary>
public sealed class PopupHelper
{
    static readonly TaggedLog log = new("[PopupHelper]");

    static PopupHelper? instance;

    PopupService? popupService;

    /// <summary>
    /// A reset drops the instance, and with it the service it holds; the next use of Instance
    /// builds a new one.
    /// </summary>
    static PopupHelper() => Runtime.OnReset(() => instance = null);

    public static PopupHelper Instance => instance ??= new();

    PopupService? Service
    {
        get
        {
            // The lookup is repeated on each use until it succeeds, so a call made before the
            // service exists does not settle the matter for good.
            if (popupService.IsMissing())
                Initialize();
            return popupService;
        }
    }

    public void Initialize()
    {
        popupService = SupportSystem.Find<PopupService>(SupportSystem.ServiceIDs.PopupService);
        if (popupService != null)
            log.Info("PopupService initialized");
    }

    public void ShowPopup<T>(Dictionary<string, object?>? data = null, Action<PopupBase>? onPushed = null,
        Action? onClosed = null, Action<string>? onClickButton = null, int order = PopupData.TemplateOrder) where T : PopupBase =>
        Show(typeof(T), isPriority: false, data, onPushed, onClosed, onClickButton, order);

    public void ShowPriorityPopup<T>(Dictionary<string, object?>? data = null, Action<PopupBase>? onPushed = null,
        Action? onClosed = null, Action<string>? onClickButton = null, int order = PopupData.TemplateOrder,
        Action? onFailed = null) where T : PopupBase =>
        Show(typeof(T), isPriority: true, data, onPushed, onClosed, onClickButton, order, onFailed);

    public void ShowPopup(Type? popupType, Dictionary<string, object?>? data = null, Action<PopupBase>? onPushed = null,
        Action? onClosed = null, Action<string>? onClickButton = null, int order = PopupData.TemplateOrder) =>
        Show(popupType, isPriority: false, data, onPushed, onClosed, onClickButton, order);

    public void ShowPriorityPopup(Type? popupType, Dictionary<string, object?>? data = null, Action<PopupBase>? onPushed = null,
        Action? onClosed = null, Action<string>? onClickButton = null, int order = PopupData.TemplateOrder) =>
        Show(popupType, isPriority: true, data, onPushed, onClosed, onClickButton, order);

    public void CloseCurrentPopup()
    {
        Service?.ClosePopup();
        log.Info("Closing current popup");
    }

    public PopupBase? GetCurrentPopup() => Service?.CurrentPopup;

    /// <summary>
    /// False while a popup is still loading or waiting; IsBusy covers those stages too.
    /// </summary>
    public bool HasActivePopup() => GetCurrentPopup() != null;

    /// <summary>Also true while a popup is on its way. Until it covers its button, a second tap would order another.</summary>
    public bool IsBusy() => Service is { IsBusy: true };

    public List<string> GetPopupQueue() => Service?.GetPopupNamesInQueue() ?? [];

    public int GetPopupQueueCount() => GetPopupQueue().Count;

    public bool IsServiceReady() => Service != null;

    void Show(Type? popupType, bool isPriority, Dictionary<string, object?>? data, Action<PopupBase>? onPushed,
        Action? onClosed, Action<string>? onClickButton, int order, Action? onFailed = null)
    {
        if (popupType == null || !popupType.IsAssignableTo(typeof(PopupBase)))
        {
            log.Error($"Invalid popup type: {popupType?.Name ?? "null"}");
            return;
        }

        var request = new PopupData
        {
            popupType = popupType,
            data = data,
            OnPopupPushed = WrapOnPushedCallback(onPushed),
            OnPopupClosed = WrapOnClosedCallback(onClosed),
            OnPopupFailed = WrapOnClosedCallback(onFailed),
            OnClickButton = onClickButton,
            order = order,
        };
        // Only queues the request. A later UpdateMe of the service loads it, so neither onPushed
        // nor onClosed has run when this returns.
        Service?.PushPopup(request, isPriority);
        log.Info($"Showing {(isPriority ? "priority " : "")}popup: {popupType.Name}");
    }

    static Action<PopupBase> WrapOnPushedCallback(Action<PopupBase>? onPushed) => popup =>
    {
        // The coordinator hears first, so a caller's callback that throws cannot keep the news
        // from it.
        DisplayCoordinator.Instance.NotifyPopupPushed();
        onPushed?.Invoke(popup);
    };

    /// <summary>Tooltips wait for the end of a popup, and also for that of one that never came.</summary>
    static Action WrapOnClosedCallback(Action? onClosed) => () =>
    {
        // Guarded, so that a failing callback does not stop the notice below, on which waiting
        // tooltips depend.
        Log.Guard(onClosed);
        DisplayCoordinator.Instance.NotifyPopupClosed(CancellationToken.None).Forget();
    };
}

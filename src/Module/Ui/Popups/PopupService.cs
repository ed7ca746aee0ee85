/*
 * Takes popup requests into two queues and turns one at a time into a popup on screen. UpdateMe,
 * run through UpdateHelpers while the service is enabled, takes the next request and loads the
 * template named after its type; Show copies it, passes it the data and starts the intro, and
 * Announce then runs the pushed callback and sets the tracking key. ClosePopup plays the outro,
 * destroys the popup and clears the fields, which lets UpdateMe go on. currentData ties these
 * steps together: a load whose request is no longer the current one is thrown away.
 */
using Pivran.Course;
using Pivran.Support.Addressable;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Support;

/// <summary>Shows one popup at a time: priority requests first, each queue in the order of arrival.</summary>
public sealed class PopupService : ServiceBase, IPopupService, IUpdate, EventListener<ProfileChangedEvent>
{
    static readonly TaggedLog log = new("[PopupService]");

    readonly Queue<PopupData> queuePush = [], queuePriorityPush = [];
    PopupBase? currentPopup;
    PopupData? currentData;
    /// <summary>
    /// isPushing lasts from the dequeue to the end of the load. isClosing is set by ClosePopup and
    /// reset only when the next popup is shown, so a second close during the outro does nothing.
    /// </summary>
    bool isPushing, isClosing, currentHasPriority;
    string? screenKeyBeforePopup;

    /// <summary>On screen from its creation to the end of its outro, or until other code destroys it.</summary>
    public PopupBase? CurrentPopup => currentPopup.OrNull();

    /// <summary>A popup is on screen, is being loaded, or waits.</summary>
    public bool IsBusy => isPushing || CurrentPopup is not null || queuePush.Count + queuePriorityPush.Count > 0;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.PopupService;

    public void PushPopup(PopupData? popupData, bool isPriority = false)
    {
        if (popupData == null)
            DebugPivran.LogError(() => "PopupData cant be null");
        else if (!popupData.popupType.IsSubclassOf(typeof(PopupBase)))
            DebugPivran.LogError(() => $"{popupData.popupType.Name} is not a Popup");
        else
            (isPriority ? queuePriorityPush : queuePush).Enqueue(popupData);
    }

    public void ClosePopup(bool restoreContext = true)
    {
        if (CurrentPopup is not { } popup || isClosing)
            return;

        isClosing = true;
        var popupKey = popup.ScreenKey;
        popup.DoOutro(() =>
        {
            // Other code may destroy the popup during its outro, and UpdateMe may then have begun
            // the next one, whose fields this late callback must not clear.
            if (popup != currentPopup)
                return;
            // The old key returns only if the popup's own is still in force; a screen that has set
            // its key meanwhile keeps it.
            if (restoreContext && TarnelTrackingContext.CurrentScreenKey == popupKey)
                TarnelTrackingContext.SetScreenKey(screenKeyBeforePopup);
            popup.Owner.Destroy();
            DoubleTapGuard.Raise();
            Log.Guard(currentData?.OnPopupClosed);
            currentPopup = null;
            currentData = null;
        });
    }

    public void DismissOrdinaryPopups()
    {
        queuePush.Clear();
        if (!currentHasPriority)
        {
            // ClosePopup finds nothing while the template is loading. Clearing currentData makes
            // Show drop the load when it arrives.
            if (isPushing)
                currentData = null;
            ClosePopup(restoreContext: false);
        }

        // Nothing tells the waiting tooltips of a popup that never showed.
        DisplayCoordinator.Instance.NotifyPopupClosed(CancellationToken.None).Forget();
    }

    /// <summary>A popup that names one child, or counts their days, must not wait for the next. Trouble concerns everybody.</summary>
    public void OnMMEvent(ProfileChangedEvent change)
    {
        if (change.OldProfileId == change.NewProfileId || currentData?.popupType == typeof(PopupNetworkError))
            return;

        // Makes the current popup count as ordinary, so that the call below closes it even if it
        // came as a priority request.
        currentHasPriority = false;
        DismissOrdinaryPopups();
    }

    public List<string> GetPopupNamesInQueue() =>
    [
        .. queuePriorityPush.Select(request => $"[Priority] {request.popupType.Name}"),
        .. queuePush.Select(request => $"[Normal] {request.popupType.Name}"),
    ];

    /// <summary>Drops the waiting requests; their callbacks never run.</summary>
    public void ClearAllQueue()
    {
        queuePriorityPush.Clear();
        queuePush.Clear();
    }

    public void UpdateMe()
    {
        var queue = queuePriorityPush.Count > 0 ? queuePriorityPush : queuePush;
        if (isPushing || CurrentPopup != null || queue.Count == 0)
            return;
        // Checked before the dequeue, so the request keeps its place until there is an asset
        // service.
        if (SupportSystem.Find<IAddressableService>(SupportSystem.ServiceIDs.AddressableService) is not { } assets)
            return;

        isPushing = true;
        currentPopup = null;
        currentHasPriority = queue == queuePriorityPush;
        var request = currentData = queue.Dequeue();
        assets.LoadAssets<SceneObject>(request.popupType.Name, load => Show(request, load));
    }

    protected override void OnEnable()
    {
        UpdateHelpers.AddMe(this);
        this.ObserverStartListening();
    }

    protected override void OnDisable()
    {
        UpdateHelpers.RemoveMe(this);
        this.ObserverStopListening();
    }

    static PopupBase? Create(PopupData request, AssetHandle<SceneObject> load)
    {
        if (load.Result is not { } template)
        {
            log.Error($"Failed to load popup {request.popupType.Name}. Status: {load.Status}");
            return null;
        }

        var instance = template.Copy();
        if (instance.Components.FirstOrDefault(request.popupType.IsInstanceOfType) is PopupBase popup)
            return popup;

        // A copy without the requested component would stay behind with nothing to close it.
        instance.Destroy();
        return null;
    }

    void Show(PopupData request, AssetHandle<SceneObject> load)
    {
        isPushing = false;
        if (request != currentData)
            return;

        if (Create(request, load) is not { } popup)
        {
            // Cleared without a retry: the next UpdateMe goes on to the next request.
            currentData = null;
            Log.Guard(request.OnPopupFailed);
            return;
        }

        currentPopup = popup;
        isClosing = false;
        popup.SetData(request);
        popup.DoIntro(() => Announce(popup, request));
    }

    /// <summary>A popup that was closed during its intro, or by its own announcement, must not take the screen key.</summary>
    void Announce(PopupBase popup, PopupData request)
    {
        bool IsOpen() => popup == CurrentPopup && !isClosing;

        if (IsOpen())
            Log.Guard(request.OnPopupPushed, popup);
        if (!IsOpen())
            return;
        // Read this late, after the callback, so that closing restores the key in force just
        // before the popup's own.
        screenKeyBeforePopup = TarnelTrackingContext.CurrentScreenKey;
        TarnelTrackingContext.SetScreenKey(popup.ScreenKey);
    }
}

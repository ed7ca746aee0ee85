namespace Pivran.Support;

/// <summary>
/// Keeps popups that open by themselves from piling up. A check shows at most one, the most important that is due;
/// when that has closed or was skipped, the next check of the same pass follows.
/// </summary>
public sealed class PopupCoordinator
{
    const float RecheckSeconds = 0.1f;

    static readonly TaggedLog log = new("[PopupCoordinator]");

    static PopupCoordinator? instance;

    readonly List<PopupEntry> registeredPopups = [];

    /// <summary>The entries that this pass has found not to be due.</summary>
    readonly HashSet<string> checkedInThisRound = [];

    readonly PopupHelper popupHelper = PopupHelper.Instance;
    PopupEntry? currentProcessingEntry;
    ITooltipManager? tooltipManager;
    CancellationTokenSource? cancellationTokenSource;

    static PopupCoordinator() => Runtime.OnReset(() => instance = null);

    public static PopupCoordinator Instance => instance ??= new();

    bool isProcessing => currentProcessingEntry is not null;

    public void Initialize(ITooltipManager? tooltipMgr)
    {
        tooltipManager = tooltipMgr;
        log.Info("Initialized");
    }

    public void RegisterPopup(PopupEntry? entry)
    {
        if (entry is null)
            log.Error("Cannot register null popup entry");
        else if (string.IsNullOrEmpty(entry.Id))
            log.Error("Popup entry must have an Id");
        else if (Find(entry.Id) is not null)
            log.Error($"Popup {entry.Id} already registered");
        else if (entry.PopupType is null)
            log.Error($"Popup {entry.Id} must have PopupType");
        else
        {
            registeredPopups.Add(entry);
            log.Info($"Registered popup: {entry.Id} (Priority: {entry.Priority})");
        }
    }

    public void ResetPopupShownFlag(string popupId)
    {
        if (Find(popupId) is not { } entry)
            return;

        entry.HasBeenShown = false;
        log.Info($"Reset shown flag for popup: {popupId}");
    }

    /// <param name="resetCheckedSet">Whether a new pass begins.</param>
    public void TriggerPopupCheck(CancellationToken cancellationToken, bool resetCheckedSet = true)
    {
        if (isProcessing)
        {
            log.Info("Already processing, skipping check");
            return;
        }

        if (popupHelper.HasActivePopup())
        {
            log.Info("Active popup exists, skipping check");
            return;
        }

        cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        if (resetCheckedSet)
            checkedInThisRound.Clear();

        var candidates = registeredPopups.Where(entry => !entry.HasBeenShown && !checkedInThisRound.Contains(entry.Id!));
        if (candidates.MaxBy(entry => entry.Priority) is { } first)
            Process(first, cancellationTokenSource.Token).Forget();
        else
            log.Info("No eligible popups found");
    }

    /// <summary>Ends the pass and forgets all entries. A popup that is on screen stays.</summary>
    public void Cleanup()
    {
        cancellationTokenSource?.Cancel();
        cancellationTokenSource?.Dispose();
        cancellationTokenSource = null;
        registeredPopups.Clear();
        checkedInThisRound.Clear();
        currentProcessingEntry = null;
        log.Info("Cleaned up");
    }

    PopupEntry? Find(string id) => registeredPopups.Find(entry => entry.Id == id);

    async Task Process(PopupEntry entry, CancellationToken cancel)
    {
        log.Info($"Processing popup: {entry.Id}");
        currentProcessingEntry = entry;
        try
        {
            await ShowIfDue(entry, cancel);
        }
        catch (OperationCanceledException)
        {
            log.Info($"Popup {entry.Id} processing cancelled");
            entry.HasBeenShown = false;
        }
        catch (Exception error)
        {
            log.Error($"Error processing popup {entry.Id}: {error.Message}");
            entry.HasBeenShown = false;
        }
        finally
        {
            // After a clean-up, an entry of the next visit may be in progress already.
            if (currentProcessingEntry == entry)
                currentProcessingEntry = null;
        }
    }

    async Task ShowIfDue(PopupEntry entry, CancellationToken cancel)
    {
        if (entry.ConditionChecker is { } isDue && (!await isDue(cancel) || cancel.IsCancellationRequested))
        {
            entry.HasBeenShown = !entry.CanShowMultipleTimes;
            Skip(entry, "condition not met", cancel);
            return;
        }

        if (popupHelper.HasActivePopup())
        {
            log.Info($"Another popup is active, skipping {entry.Id}");
            return;
        }

        var data = entry.DataPreparer is { } prepare ? await prepare(cancel) : null;
        if (cancel.IsCancellationRequested)
            return;

        if (data is null && entry.DataPreparer is not null)
            Skip(entry, "data preparation returned null", cancel);
        else
            Show(entry, data);
    }

    void Skip(PopupEntry entry, string reason, CancellationToken cancel)
    {
        log.Info($"Popup {entry.Id} {reason}, will try next popup");
        checkedInThisRound.Add(entry.Id!);
        CheckAgain(cancel).Forget();
    }

    void Show(PopupEntry entry, Dictionary<string, object?>? data)
    {
        entry.HasBeenShown = true;
        var isPriority = entry.Priority >= PopupPriority.High;
        log.Info($"Showing popup: {entry.Id} (Priority: {entry.Priority}, IsPriority: {isPriority})");
        if (isPriority)
            popupHelper.ShowPriorityPopup(entry.PopupType, data, entry.OnShown, () => OnClosed(entry), entry.OnButtonClick);
        else
            popupHelper.ShowPopup(entry.PopupType, data, entry.OnShown, () => OnClosed(entry), entry.OnButtonClick);
    }

    void OnClosed(PopupEntry entry)
    {
        entry.OnClosed?.Invoke();
        log.Info($"Popup {entry.Id} closed");
        if (entry.CanShowMultipleTimes)
            entry.HasBeenShown = false;

        if (entry.PostPopupTooltipFlowId is { Length: > 0 } flow && tooltipManager is not null)
        {
            log.Info($"Showing post-popup tooltip: {flow}");
            tooltipManager.ForceStartFlow(flow);
        }

        if (cancellationTokenSource is { IsCancellationRequested: false } pass)
            CheckAgain(pass.Token).Forget();
    }

    async Task CheckAgain(CancellationToken cancel)
    {
        await Wait.Seconds(RecheckSeconds, cancel);
        TriggerPopupCheck(cancel, resetCheckedSet: false);
    }
}

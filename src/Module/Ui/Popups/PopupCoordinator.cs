namespace Pivran.Support;

/// <summary>
/// Keeps popups that open by themselves from piling up. A check shows at most one, the most important that is due;
/// when that has closed or was skipped, the next check of the same pass follows.
/// </summary>
public sealed class PopupCoordinator
{
    const float RecheckSeconds = 0.1f;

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
        Note("Initialized");
    }

    public void RegisterPopup(PopupEntry? entry)
    {
        if (entry is null)
            Complain("Cannot register null popup entry");
        else if (string.IsNullOrEmpty(entry.Id))
            Complain("Popup entry must have an Id");
        else if (Find(entry.Id) is not null)
            Complain($"Popup {entry.Id} already registered");
        else if (entry.PopupType is null)
            Complain($"Popup {entry.Id} must have PopupType");
        else
        {
            registeredPopups.Add(entry);
            Note($"Registered popup: {entry.Id} (Priority: {entry.Priority})");
        }
    }

    public void ResetPopupShownFlag(string popupId)
    {
        if (Find(popupId) is not { } entry)
            return;

        entry.HasBeenShown = false;
        Note($"Reset shown flag for popup: {popupId}");
    }

    /// <param name="resetCheckedSet">Whether a new pass begins.</param>
    public void TriggerPopupCheck(CancellationToken cancellationToken, bool resetCheckedSet = true)
    {
        if (isProcessing)
        {
            Note("Already processing, skipping check");
            return;
        }

        if (popupHelper.HasActivePopup())
        {
            Note("Active popup exists, skipping check");
            return;
        }

        cancellationTokenSource = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        if (resetCheckedSet)
            checkedInThisRound.Clear();

        var candidates = registeredPopups.Where(entry => !entry.HasBeenShown && !checkedInThisRound.Contains(entry.Id!));
        if (candidates.MaxBy(entry => entry.Priority) is { } first)
            Process(first, cancellationTokenSource.Token).Forget();
        else
            Note("No eligible popups found");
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
        Note("Cleaned up");
    }

    static void Note(string text) => DebugPivran.Log(() => $"[PopupCoordinator] {text}");

    static void Complain(string text) => DebugPivran.LogError(() => $"[PopupCoordinator] {text}");

    PopupEntry? Find(string id) => registeredPopups.Find(entry => entry.Id == id);

    async Task Process(PopupEntry entry, CancellationToken cancel)
    {
        Note($"Processing popup: {entry.Id}");
        currentProcessingEntry = entry;
        try
        {
            await ShowIfDue(entry, cancel);
        }
        catch (OperationCanceledException)
        {
            Note($"Popup {entry.Id} processing cancelled");
            entry.HasBeenShown = false;
        }
        catch (Exception error)
        {
            Complain($"Error processing popup {entry.Id}: {error.Message}");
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
            Note($"Another popup is active, skipping {entry.Id}");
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
        Note($"Popup {entry.Id} {reason}, will try next popup");
        checkedInThisRound.Add(entry.Id!);
        CheckAgain(cancel).Forget();
    }

    void Show(PopupEntry entry, Dictionary<string, object?>? data)
    {
        entry.HasBeenShown = true;
        var isPriority = entry.Priority >= PopupPriority.High;
        Note($"Showing popup: {entry.Id} (Priority: {entry.Priority}, IsPriority: {isPriority})");
        if (isPriority)
            popupHelper.ShowPriorityPopup(entry.PopupType, data, entry.OnShown, () => OnClosed(entry), entry.OnButtonClick);
        else
            popupHelper.ShowPopup(entry.PopupType, data, entry.OnShown, () => OnClosed(entry), entry.OnButtonClick);
    }

    void OnClosed(PopupEntry entry)
    {
        entry.OnClosed?.Invoke();
        Note($"Popup {entry.Id} closed");
        if (entry.CanShowMultipleTimes)
            entry.HasBeenShown = false;

        if (entry.PostPopupTooltipFlowId is { Length: > 0 } flow && tooltipManager is not null)
        {
            Note($"Showing post-popup tooltip: {flow}");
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

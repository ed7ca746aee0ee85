/*
 * A request either starts its flow at once or joins a queue, depending on CanShowTooltip.
 * NotifyPopupClosed sets the queue going again: after a short pause ProcessTooltipQueue starts the
 * held flows in order and waits for each to end before the next. Initialize finds the tooltip
 * service, and a request made before that succeeded tries it again.
 */
namespace Pivran.Support;

/// <summary>
/// Holds tooltip flows back while a popup shows or waits, and starts them one after another when it has closed.
/// </summary>
public sealed class DisplayCoordinator
{
    const float SecondsAfterPopup = 0.1f, SecondsBetweenLooks = 0.5f;

    static readonly TaggedLog log = new("[DisplayCoordinator]");

    static DisplayCoordinator? instance;

    readonly PopupHelper popupHelper = PopupHelper.Instance;
    /// <summary>
    /// Each entry keeps the token of the screen visit that asked for it, which is checked when its
    /// turn comes.
    /// </summary>
    readonly Queue<(string FlowId, CancellationToken Visit)> tooltipQueue = [];
    ITooltipManager? tooltipManager;

    static DisplayCoordinator() => Runtime.OnReset(() => instance = null);

    DisplayCoordinator() { }

    /// <summary>A coordinator of another tooltip service than the host's.</summary>
    internal DisplayCoordinator(ITooltipManager tooltips) => tooltipManager = tooltips;

    public static DisplayCoordinator Instance { get => instance ??= new(); internal set => instance = value; }

    /// <summary>
    /// Looks the service up itself when Initialize has not found it yet. Without a service no tour
    /// counts as running.
    /// </summary>
    bool IsTourRunning =>
        (tooltipManager ?? SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager))?.IsTooltipActive() == true;

    public void Initialize()
    {
        if (tooltipManager != null)
        {
            log.Warning("Already initialized");
            return;
        }

        tooltipManager = SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);
        if (tooltipManager != null)
            log.Info("Initialized");
        else
            log.Error("TooltipManager not found in SupportSystem");
    }

    /// <summary>Starts the flow now or as soon as popups allow. One that refuses to start is not tried again.</summary>
    public void RequestShowTooltip(string? flowId, CancellationToken cancellationToken = default)
    {
        if (string.IsNullOrEmpty(flowId))
        {
            log.Error("Cannot request tooltip - flowId is null or empty");
            return;
        }

        // The service may not have been there at the first Initialize, so each request without one
        // looks again before it gives up.
        if (tooltipManager == null)
        {
            log.Warning("Not initialized, attempting to initialize...");
            Initialize();
        }

        if (tooltipManager is { } tooltips)
            Attempt.To($"[DisplayCoordinator] Error requesting tooltip {flowId}: ",
                () => StartOrHold(tooltips, flowId, cancellationToken));
        else
            log.Error("Failed to initialize, cannot show tooltip");
    }

    public bool CanShowTooltip() => !popupHelper.IsBusy() && !IsTourRunning;

    /// <summary>For popups that open by themselves: one that the child has asked for may open at once.</summary>
    public async Task WaitForTour(CancellationToken cancellationToken)
    {
        // Looks once a frame and ignores popups, so the caller goes on as soon as no flow is
        // active.
        while (IsTourRunning)
            await Wait.Frame(cancellationToken);
    }

    public void NotifyPopupPushed() => log.Info("Popup pushed notification received");

    public async Task NotifyPopupClosed(CancellationToken cancellationToken)
    {
        log.Info("Popup closed notification received, checking tooltip queue");
        await Wait.Seconds(SecondsAfterPopup, cancellationToken);
        // The queue runs on its own: the returned task ends after the 0.1 second pause and not
        // when the held flows are done.
        ProcessTooltipQueue(cancellationToken).Forget();
    }

    void StartOrHold(ITooltipManager tooltips, string flowId, CancellationToken visit)
    {
        // A running tour holds a request back just as a popup does. The held flow is looked at
        // again when a popup closes.
        if (!CanShowTooltip())
        {
            log.Info($"Queueing tooltip request: {flowId} (popup active or in queue)");
            tooltipQueue.Enqueue((flowId, visit));
            return;
        }

        log.Info($"Showing tooltip immediately: {flowId}");
        if (!tooltips.TryStartFlow(flowId))
            log.Info($"Tooltip flow {flowId} could not be started, may already be shown or conditions not met");
    }

    async Task ProcessTooltipQueue(CancellationToken cancellationToken)
    {
        while (tooltipQueue.Count > 0)
        {
            if (cancellationToken.IsCancellationRequested)
                return;
            // Checked anew before each flow, since a popup may have opened during the last one.
            // The entry is still in the queue here, so it keeps its place for the next run.
            if (!CanShowTooltip())
            {
                log.Info("Cannot process tooltip queue - popup still active or in queue");
                return;
            }

            // A flow whose screen has been left would wait for its target, and block all others meanwhile.
            var (flowId, visit) = tooltipQueue.Dequeue();
            if (visit.IsCancellationRequested)
                continue;

            log.Info($"Processing queued tooltip: {flowId}");
            // The flow has already left the queue, so one that is refused is dropped and the loop
            // goes on.
            if (tooltipManager is { } tooltips && tooltips.TryStartFlow(flowId))
                await WaitForTooltipCompletion(tooltips, flowId, cancellationToken);
            else
                log.Info($"Queued tooltip {flowId} could not be started, skipping to next");
        }
        log.Info("Tooltip queue processed completely");
    }

    static async Task WaitForTooltipCompletion(
        ITooltipManager tooltips, string flowId, CancellationToken cancellationToken, int maxWaitSeconds = 30)
    {
        // The wait has a limit so that a flow stuck on its target cannot hold this loop for good.
        // If the tour still runs after 30 seconds, the check at the top of the queue loop stops
        // the run and the remaining entries stay queued.
        var deadline = Clock.UtcNow.AddSeconds(maxWaitSeconds);
        // Gives the reason to stop waiting, or null to go on. Completion is tested before
        // inactivity, because a completed flow is usually inactive too and would be logged as
        // merely assumed.
        string? Outcome() =>
            tooltips.HasTooltipFlowCompleted(flowId) ? $"Tooltip flow {flowId} completed"
            : !tooltips.IsTooltipActive() ? $"Tooltip flow {flowId} is no longer active, assuming completed"
            : Clock.UtcNow > deadline ? $"Timeout waiting for tooltip {flowId} completion ({maxWaitSeconds}s), continuing to next"
            : null;

        string? outcome;
        // The first look comes before any pause; after that, an end can go unnoticed for up to
        // half a second.
        while ((outcome = Outcome()) == null)
            await Wait.Seconds(SecondsBetweenLooks, cancellationToken);
        log.Info(outcome);
    }
}

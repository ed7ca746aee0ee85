/*
 * Requests that may wait go to DisplayCoordinator, which queues them behind popups, while
 * TryRequestShowTooltip and the queries ask the tooltip service directly. The first use of
 * Instance also initializes the coordinator.
 */
using System.Diagnostics.CodeAnalysis;

namespace Pivran.Support;

/// <summary>The front through which screens ask for tooltip flows. Without the service its calls do nothing.</summary>
public sealed class TooltipHelper
{
    static readonly TaggedLog log = new("[TooltipHelper]");

    static TooltipHelper? instance;

    /// <summary>
    /// Says that Initialize has run, not that the service was found; the coordinator looks again on
    /// a later request.
    /// </summary>
    bool isInitialized;

    static TooltipHelper() => Runtime.OnReset(() => instance = null);

    TooltipHelper() => Initialize();

    public static TooltipHelper Instance => instance ??= new();

    /// <summary>
    /// Looked up on each call and not kept, so a service that registers late is found. Callers
    /// compare with true, which turns a missing service into false.
    /// </summary>
    static ITooltipManager? Service => SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager);

    public void Initialize()
    {
        if (isInitialized)
            return;

        isInitialized = true;
        DisplayCoordinator.Instance.Initialize();
        log.Info("Initialized");
    }

    /// <summary>Starts the flow now, or when the popups have closed.</summary>
    public void RequestShowTooltip(string? flowId, CancellationToken cancellationToken = default)
    {
        if (!IsGiven(flowId))
            return;

        DisplayCoordinator.Instance.RequestShowTooltip(flowId, cancellationToken);
        log.Info($"Requested tooltip flow: {flowId}");
    }

    /// <summary>Starts the flow now or not at all.</summary>
    public bool TryRequestShowTooltip(string? flowId) =>
        IsGiven(flowId) && CanShowTooltip() && Service?.TryStartFlow(flowId) == true;

    public bool CanShowTooltip() => DisplayCoordinator.Instance.CanShowTooltip();

    public void CancelDelayedFlows() => Service?.CancelDelayedFlows();

    public bool HasTooltipFlowCompleted(string flowId) => Service?.HasTooltipFlowCompleted(flowId) == true;

    public bool IsTooltipActive() => Service?.IsTooltipActive() == true;

    /// <summary>
    /// The attribute tells the compiler that the id is not null after true, so callers can pass it
    /// on without a check.
    /// </summary>
    static bool IsGiven([NotNullWhen(true)] string? flowId)
    {
        if (!string.IsNullOrEmpty(flowId))
            return true;

        log.Error("Cannot request tooltip - flowId is null or empty");
        return false;
    }
}

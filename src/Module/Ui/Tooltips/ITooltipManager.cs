namespace Pivran.Support;

/// <summary>Runs tooltip flows, one at a time.</summary>
public interface ITooltipManager
{
    /// <summary>Null while no flow runs.</summary>
    string? ActiveFlowId { get; }

    /// <summary>Starts the flow if none runs, this profile has never seen it and its prerequisites hold.</summary>
    bool TryStartFlow(string flowId);

    /// <summary>Starts the flow if none runs.</summary>
    bool ForceStartFlow(string flowId);

    /// <summary>Ends the flow without completing it, if it is the one that runs.</summary>
    void StopFlow(string flowId);

    bool HasTooltipFlowShown(string flowId);

    bool HasTooltipFlowCompleted(string flowId);

    void CancelDelayedFlows();

    bool IsTooltipActive();
}

using Pivran.User;

namespace Pivran.Support;

/// <summary>A guided tour: steps that one view shows in turn. Each is a <c>.config</c> file in the folder TooltipFlows.</summary>
[Scene]
public sealed class TooltipFlow
{
    public string FlowId { get; set; } = "";

    /// <summary>The address of a scene whose root carries a <see cref="Tooltips.BaseTooltipView"/>.</summary>
    public string ViewTemplate { get; set; } = "";

    public List<TooltipPrerequisite> Prerequisites { get; set; } = [];
    public List<TooltipStep> Steps { get; set; } = [];

    public bool IsShown => Preferences.Has(ShownKey(FlowId));

    public bool IsCompleted => Preferences.Has(CompletedKey(FlowId));

    internal static string ShownKey(string flowId) => $"tooltip_flow_shown_{UserData.ProfileID}_{flowId}";

    internal static string CompletedKey(string flowId) => $"tooltip_flow_completed_{UserData.ProfileID}_{flowId}";
}

public enum PrerequisiteType { MustBeShown, MustNotBeShown, MustBeCompleted, MustNotBeCompleted }

/// <summary>What the active child must, or must not, have seen of another flow.</summary>
[Scene]
public sealed record TooltipPrerequisite
{
    public string FlowId { get; set; } = "";
    public PrerequisiteType PrerequisiteType { get; set; }

    public bool IsPrerequisiteSatisfied() => PrerequisiteType switch
    {
        PrerequisiteType.MustBeShown => Preferences.Has(TooltipFlow.ShownKey(FlowId)),
        PrerequisiteType.MustNotBeShown => !Preferences.Has(TooltipFlow.ShownKey(FlowId)),
        PrerequisiteType.MustBeCompleted => Preferences.Has(TooltipFlow.CompletedKey(FlowId)),
        PrerequisiteType.MustNotBeCompleted => !Preferences.Has(TooltipFlow.CompletedKey(FlowId)),
        _ => false,
    };
}

/// <summary>An action that is left out leads to the next step.</summary>
[Scene]
public sealed record TooltipStep
{
    public string StepId { get; set; } = "";

    /// <summary>Empty when the step points at nothing.</summary>
    public string TargetId { get; set; } = "";

    /// <summary>Follows when the view reports the step as done, or its target is tapped.</summary>
    public TooltipAction OnSuccessAction { get; set; } = new();
    public TooltipAction OnSkipAction { get; set; } = new();
}

public enum ActionType { GoToNextStep, EndFlow, GoToStepById, GoToFlowById }

[Scene]
public sealed record TooltipAction
{
    public ActionType Type { get; set; }
    public string NextStepId { get; set; } = "";
    public string NextFlowId { get; set; } = "";
    public float GoToFlowDelaySeconds { get; set; }
}

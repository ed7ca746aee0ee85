namespace Pivran.Support.Tooltips;

/// <summary>The root of a tooltip's scene. The service creates it for one flow, feeds it the steps and destroys it.</summary>
public abstract class BaseTooltipView : Component
{
    public event Action? OnSkipClicked, OnStepCompleted;

    /// <summary>Shows the flow's first step.</summary>
    public abstract void Initialize(TooltipStep step, SceneObject? target);

    /// <summary>Moves on to a later step, in a view whose flow has several.</summary>
    public virtual void UpdateStep(TooltipStep step, SceneObject? target) { }

    /// <summary>At the end of every flow: the moment to undo what the view has attached to other objects.</summary>
    public virtual void OnBeforeDestroy() { }

    /// <summary>The flow was stopped from outside. Comes before <see cref="OnBeforeDestroy"/>.</summary>
    public virtual void OnFlowStopped() { }

    protected void InvokeSkip() => OnSkipClicked?.Invoke();

    protected void InvokeStepCompleted() => OnStepCompleted?.Invoke();
}

namespace Pivran.Engine;

/// <summary>Something that a person operates. One that is not interactable does nothing, but still stops the touch.</summary>
public abstract class Control : Component, IPressHandler
{
    [Scene] public bool Interactable { get; set; } = true;

    /// <summary>Live and interactable, in groups that are all interactable.</summary>
    public bool IsUsable => IsLive && Interactable && CanvasGroup.AllowsInteraction(Owner);

    public bool HasFocus => InputFocus.Current == this;

    /// <summary>Whether a press moves the input focus here.</summary>
    internal virtual bool TakesFocus => false;

    internal virtual bool TakesText => false;

    public virtual void OnPress(PointerEvent pointer) { }

    internal virtual void OnFocusMoved(bool focused) { }

    internal virtual void OnKey(Key key) { }

    internal virtual void OnTyped(string text) { }

    protected override void OnDisable()
    {
        if (HasFocus) InputFocus.MoveTo(null);
    }
}

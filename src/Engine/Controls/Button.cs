namespace Pivran.Engine;

public class Button : Control, IClickHandler
{
    /// <summary>Listeners added in code. They run in the order added, and a copy of the button starts without them.</summary>
    public event Action? Clicked;

    /// <summary>What the scene file binds with <c>click="Owner.Method"</c>. It runs before the listeners.</summary>
    [Scene] public Action? Click { get; set; }

    public bool ClicksWhereverReleased { get; set; }

    public void RemoveAllListeners() => Clicked = null;

    /// <summary>Does what a click does, usable or not.</summary>
    public void Invoke()
    {
        Click.Raise();
        Clicked.Raise();
    }

    public virtual void OnClick(PointerEvent pointer)
    {
        if (IsUsable) Invoke();
    }
}

namespace Pivran.Engine;

/// <summary>The one control that gets keys and typed text.</summary>
public static class InputFocus
{
    static InputFocus() => Runtime.OnReset(() => Current = null);

    public static Control? Current { get; private set; }

    /// <summary>Tells the window to collect typed text, and a touch screen to show its keyboard.</summary>
    public static bool WantsText => Current is { TakesText: true };

    /// <summary>The control that had the focus hears of its loss first. Null leaves nothing focused.</summary>
    public static void MoveTo(Control? control)
    {
        if (control is not { IsLive: true }) control = null;
        if (control == Current) return;
        var former = Current;
        Current = control;
        former?.OnFocusMoved(focused: false);
        if (Current == control) control?.OnFocusMoved(focused: true);
    }

    internal static void FollowPress(SceneObject? hit)
    {
        while (hit is not null && hit.Get<Control>() is not { TakesFocus: true, IsUsable: true }) hit = hit.Parent;
        MoveTo(hit?.Get<Control>());
    }

    internal static void Send(Key key)
    {
        if (Current is { IsUsable: true }) Current.OnKey(key);
    }

    internal static void Send(string text)
    {
        if (Current is { IsUsable: true }) Current.OnTyped(text);
    }
}

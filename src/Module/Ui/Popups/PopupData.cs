namespace Pivran.Support;

/// <summary>A request for one popup.</summary>
public sealed class PopupData
{
    /// <summary>The order that leaves the template's own.</summary>
    public const int TemplateOrder = -1;

    /// <summary>Derived from <see cref="PopupBase"/>; its name is the address of the template.</summary>
    public required Type popupType;

    /// <summary>Runs when the intro has finished.</summary>
    public Action<PopupBase>? OnPopupPushed;

    /// <summary>Runs after the outro, while the popup still counts as on screen.</summary>
    public Action? OnPopupClosed;

    /// <summary>Runs instead of the two above when the popup cannot be loaded. Whoever waits for its end needs it.</summary>
    public Action? OnPopupFailed;

    public Action<string>? OnClickButton;
    public Dictionary<string, object?>? data;
    public int order = TemplateOrder;
}

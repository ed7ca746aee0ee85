using Pivran.Diagnostics;
using Pivran.Support;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Tracking;

/// <summary>Reports the clicks of a button to the host. Subscribe to <see cref="OnClick"/> here, not to the button.</summary>
public sealed class TrackableButton : Component
{
    static readonly TaggedLog log = new("[TrackableButton]");

    /// <summary>Left out, it is the button on this object.</summary>
    [Scene] Button? targetButton;

    /// <summary>The last click whose outcome has not been reported yet.</summary>
    EventTarnelScreenClick? openAction;

    public event Action? OnClick;

    /// <summary>Left empty, it is made from the object's name.</summary>
    [Scene] public string ElementId { get; set; } = "";

    /// <summary>Left empty, it is the text on the button.</summary>
    [Scene] public string ElementLabel { get; set; } = "";

    /// <summary>Gives every click an id, under which its outcome can be reported later.</summary>
    [Scene] public bool TrackActionDuration { get; set; }

    public Button? Button => targetButton ??= Owner.Get<Button>();

    public bool interactable
    {
        get => Button?.Interactable ?? false;
        set => Button?.Interactable = value;
    }

    public void ReportSuccess() => Report((host, click) =>
        host.PushEventTarnelStatusSuccess(click.action_id!, click.screen_key, click.element_id, click.element_label));

    public void ReportFail(string? errorMessage) => Report((host, click) => host.PushEventTarnelStatusFail(
        click.action_id!, string.IsNullOrEmpty(errorMessage) ? "Unknown error" : errorMessage,
        click.screen_key, click.element_id, click.element_label));

    protected override void OnWake()
    {
        if (Button is null)
            log.Warning($"No button on {Owner.Name}: tracking is disabled for it");
        FillLabel();
    }

    /// <summary>A translated text is written only after its button has woken.</summary>
    protected override void OnStart() => FillLabel();

    protected override void OnEnable() => Button?.Clicked += Track;

    protected override void OnDisable() => Button?.Clicked -= Track;

    void FillLabel()
    {
        if (string.IsNullOrEmpty(ElementLabel))
            ElementLabel = OwnText()?.Value.Trim() ?? "";
    }

    Text? OwnText() => Owner.Children.Prepend(Owner).Select(part => part.Get<Text>()).OfType<Text>().FirstOrDefault();

    void Track()
    {
        var click = new EventTarnelScreenClick(
            TarnelTrackingContext.CurrentScreenKey ?? "",
            string.IsNullOrEmpty(ElementId) ? ScreenKeyHelper.GetDefaultButtonElementId(Owner.Name) : ElementId,
            ElementLabel,
            TrackActionDuration ? Guid.NewGuid().ToString() : null);
        if (TrackActionDuration)
            openAction = click;

        // A scene that is opened alone has no host to tell.
        if (SupportSystem.HasInstance)
            Log.Guard(() => NativeBridgeHelper.Instance.PushEventTarnelScreenClick(
                click.screen_key, click.element_id, click.element_label, click.action_id));
        Monitoring.AddTapAction(click.element_id);
        OnClick?.Invoke();
    }

    void Report(Action<NativeBridgeHelper, EventTarnelScreenClick> send)
    {
        if (openAction is not { } click)
            return;

        openAction = null;
        Log.Guard(() => send(NativeBridgeHelper.Instance, click));
    }
}

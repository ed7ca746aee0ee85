using Pivran.Model.EventTracking;
using Pivran.Support.NativeBridge;

namespace Pivran.Tracking;

/// <summary>The catalogue of analytics events. Names, keys and their order are what the analytics back end relies on.</summary>
public sealed partial class EventTrackingHelper
{
    static readonly TaggedLog log = new("[EventTrackingHelper]");

    public static EventTrackingHelper Instance { get; } = new();

    /// <summary>Hands an event to the host. A failure is logged: analytics never interrupts its caller.</summary>
    public void PushEvent(BaseEventData eventData, EventTrackingType targets) =>
        Attempt.To($"[EventTrackingHelper] Error pushing event {eventData.event_name}: ", () =>
        {
            log.Info($"Push event {eventData.event_name} to {targets}");
            NativeBridgeHelper.Instance.PushEvent(
                eventData.event_name, new(eventData.event_action, eventData.event_label, eventData.event_value),
                eventData.custom_parameters, targets.HasFlag(EventTrackingType.Airbridge),
                targets.HasFlag(EventTrackingType.Kinesis));
        });

    void Push(
        string name, EventTrackingType targets, (string Key, object? Value)[]? parameters = null,
        string? label = null, string? action = null, int? value = null)
    {
        var eventData = new BaseEventData(name) { event_label = label, event_action = action, event_value = value };
        foreach (var parameter in parameters ?? [])
            eventData.custom_parameters[parameter.Key] = parameter.Value;
        PushEvent(eventData, targets);
    }
}

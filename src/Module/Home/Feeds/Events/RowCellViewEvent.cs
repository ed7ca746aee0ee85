namespace Pivran.Manager.Home;

/// <summary>The tile that shows the active event. Each event's item is made once, from the template of its type.</summary>
public sealed class RowCellViewEvent : ListCell
{
    static readonly TaggedLog log = new("[RowCellViewEvent]");

    [Scene] SceneObject eventContainer;

    readonly Dictionary<string, EventItemBase> instantiatedEvents = [];
    readonly Dictionary<string, EventItemBase> eventTemplateMap = [];
    EventModel? currentEventModel;

    public void RegisterEventTemplate(string eventType, EventItemBase template) => eventTemplateMap[eventType] = template;

    public void SetData(EventModel? model)
    {
        currentEventModel = model;
        RefreshCellView();
    }

    public override void RefreshCellView()
    {
        HideAllEvents();
        if (currentEventModel is { } model)
            DisplayActiveEvent(model);
    }

    public void HideAllEvents()
    {
        foreach (var item in instantiatedEvents.Values)
            item.OrNull()?.Hide();
    }

    void DisplayActiveEvent(EventModel model)
    {
        if (model.Events.Count == 0)
        {
            log.Warning("EventModel has no events");
        }
        else if (model.GetActiveEvent() is not { } active)
        {
            log.Warning($"No active event found. ActiveEventId: {model.ActiveEventId}, Total events: {model.Events.Count}");
        }
        else if (GetOrInstantiateEvent(active) is not { } item)
        {
            log.Error($"Failed to get or instantiate event: {active.EventId}");
        }
        else
        {
            item.Initialize(active);
            item.Show();
        }
    }

    EventItemBase? GetOrInstantiateEvent(EventItemData data)
    {
        if (instantiatedEvents.TryGetValue(data.EventId, out var known))
            return known;

        if (!eventTemplateMap.TryGetValue(data.EventType, out var template))
        {
            var types = string.Join(", ", eventTemplateMap.Keys);
            log.Error($"No template registered for event type '{data.EventType}'. Registered types: {types}");
            return null;
        }

        var item = template.Copy(eventContainer);
        item.Owner.Name = $"EventItem_{data.EventId}";
        return instantiatedEvents[data.EventId] = item;
    }
}

namespace Pivran.Manager.Home;

/// <summary>An event such as the reading challenge; its type picks the template of its tile.</summary>
public sealed record EventItemData(string EventId, string EventType);

/// <summary>The first tile of the For You row, which shows the active one of its events.</summary>
public sealed class EventModel : DataContentItem
{
    public List<EventItemData> Events { get; } = [];
    public string? ActiveEventId { get; set; }

    public void AddEvent(EventItemData? item)
    {
        if (item != null) Events.Add(item);
    }

    /// <summary>False, and nothing changes, when no event has that id.</summary>
    public bool SetActiveEvent(string eventId)
    {
        if (!Events.Exists(item => item.EventId == eventId)) return false;

        ActiveEventId = eventId;
        return true;
    }

    public EventItemData? GetActiveEvent() =>
        string.IsNullOrEmpty(ActiveEventId) ? null : Events.Find(item => item.EventId == ActiveEventId);
}

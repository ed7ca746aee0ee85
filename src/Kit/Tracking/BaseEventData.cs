namespace Pivran.Model.EventTracking;

/// <summary>One analytics event, as it is built before it goes to the host.</summary>
public class BaseEventData(string eventName)
{
    public string event_category = eventName;
    public string event_name = eventName;
    public string? event_label;
    public string? event_action;
    public int? event_value;
    public Dictionary<string, object?> custom_parameters = [];

    /// <summary>Later values win over those already there.</summary>
    public void AddCustomParameters(Dictionary<string, object?>? parameters)
    {
        foreach (var (key, value) in parameters ?? []) custom_parameters[key] = value;
    }
}

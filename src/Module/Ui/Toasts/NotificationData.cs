namespace Pivran.Support.Notification;

public enum NotificationPosition { Top, Bottom, TopLeft, TopRight, BottomLeft, BottomRight, Center }

/// <summary>
/// What becomes of a toast whose condition does not hold: it waits, and all behind it with it, or it is dropped.
/// </summary>
public enum NotificationConditionBehavior { Skip, Discard }

/// <summary>A request for one toast.</summary>
public sealed class NotificationData
{
    public string? Id { get; set; }
    public string? TemplateAddress { get; set; }
    public NotificationPosition Position { get; set; }

    /// <summary>In seconds; with 0 or less it stays until it is dismissed.</summary>
    public float Duration { get; set; } = -1;

    /// <summary>Gets "Click" for the body and "Close" for the close button. A click dismisses nothing by itself.</summary>
    public Action<string>? OnClick { get; set; }

    /// <summary>Runs when the toast has left, has failed to show, or was discarded by its condition.</summary>
    public Action? OnDismiss { get; set; }

    public Func<bool>? Condition { get; set; }
    public NotificationConditionBehavior ConditionBehavior { get; set; }

    /// <summary>
    /// Refuses a request that cannot be shown, with an error under the caller's tag, and gives the others an id.
    /// </summary>
    internal static bool Accept(NotificationData? data, string tag)
    {
        if (data is not { TemplateAddress.Length: > 0 })
        {
            DebugPivran.LogError(() => data is null ? $"{tag} NotificationData is null" : $"{tag} TemplateAddress is required");
            return false;
        }

        if (string.IsNullOrEmpty(data.Id))
            data.Id = $"notification_{Guid.NewGuid()}";
        return true;
    }
}

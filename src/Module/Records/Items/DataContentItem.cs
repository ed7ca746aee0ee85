using Pivran.Data;
using Analytics = Pivran.Model.EventTracking;

namespace Pivran.Manager.Home;

/// <summary>One tile of a home screen. Every list that shows the item holds the same object, and so the same flags.</summary>
public abstract class DataContentItem : IUnique<string>
{
    /// <summary>The row's number as text; empty for placeholders and for tiles that are not content.</summary>
    public string Id { get; set; } = "";
    public string Title { get; set; } = "";
    public string? TopicId { get; set; }
    public Sprite? ThumbnailImage { get; set; }
    public string ThumbnailUrl { get; set; } = "";
    public int InteractionCount { get; set; }

    /// <summary>Only reported in learning events. The course has no prices, so all its items are free.</summary>
    public bool IsFree { get; set; } = true;

    /// <summary>A blank tile that stands in while a page loads.</summary>
    public bool IsPlaceholder { get; set; }
    public bool IsNew { get; set; }
    public bool IsCompleted { get; set; }
    public bool IsLocked { get; set; }

    public Analytics.ContentType FreeOrPaid => IsFree ? Analytics.ContentType.Free : Analytics.ContentType.Paid;
}

using Pivran.Model.EventTracking;

namespace Pivran.Event;

public static class EventValue
{
    /// <summary>Where the content that is being opened was chosen. Every learning event reports it.</summary>
    public static LearnSource Source { get; set; }

    static EventValue() => Runtime.OnReset(() => Source = LearnSource.Home);
}

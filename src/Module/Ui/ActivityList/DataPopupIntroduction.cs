using Pivran.DataRepository;

namespace Pivran.UI.Lesson;

public sealed record DataPopupIntroduction(int CurrentIndexGame, List<DataGameItem> DataGames);

/// <summary>One card of the list of activities.</summary>
public sealed record DataGameItem(ActivityItem ActivityItem, int Index, bool IsLock, bool IsActivityInStory)
{
    /// <summary>The card's width; 0 until the list has measured it.</summary>
    public float SizeItem { get; set; }
}

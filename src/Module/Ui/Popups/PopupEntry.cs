using Pivran.User;

namespace Pivran.Support;

public enum PopupPriority { Lowest = 0, Low = 25, Normal = 50, High = 75, Highest = 100 }

/// <summary>A popup that nobody asks for: the <see cref="PopupCoordinator"/> shows it when it is due.</summary>
public sealed class PopupEntry
{
    public string? Id { get; init; }
    public PopupPriority Priority { get; init; } = PopupPriority.Normal;
    public Type? PopupType { get; init; }

    /// <summary>For the code that registers the entry, which waits for these flows before it triggers a check.</summary>
    public List<string> RequiredTooltipFlows { get; init; } = [];

    /// <summary>Without one, the popup is always due.</summary>
    public Func<CancellationToken, Task<bool>>? ConditionChecker { get; init; }

    /// <summary>Gives the popup's arguments, or null to skip it in this pass.</summary>
    public Func<CancellationToken, Task<Dictionary<string, object?>?>>? DataPreparer { get; init; }

    public Action<PopupBase>? OnShown { get; init; }
    public Action? OnClosed { get; init; }
    public string? PostPopupTooltipFlowId { get; init; }
    public Action<string>? OnButtonClick { get; init; }
    public bool HasBeenShown { get; set; }
    public bool CanShowMultipleTimes { get; init; }
}

/// <summary>Remembers which children have had the look-back popup.</summary>
public static class LookBackPopupHelper
{
    static string Key => $"LookBackPopup.Shown.Profile_{UserData.ProfileID}";

    public static bool HasLookBackPopupBeenShownForCurrentProfile() => Preferences.Has(Key);

    public static void MarkLookBackPopupAsShownForCurrentProfile()
    {
        Preferences.SetString(Key, "1");
        Preferences.Save();
    }
}

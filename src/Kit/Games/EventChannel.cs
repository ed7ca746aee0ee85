namespace Pivran.Event;

/// <summary>What a running game or an activity list tells the state that opened it.</summary>
public readonly record struct EventChannel(TypeEvent TypeEvent, object? Data = null);

public enum TypeEvent
{
    None,
    StartGame,

    /// <summary>The game was played to its end: the activity counts as completed.</summary>
    EndGame,

    /// <summary>The game was left, or cannot be played.</summary>
    CloseGame,
    CloseListActivity,
    SelectItemInListActiviy,
    SkipGame,
}

/// <summary>
/// The manager of a game that may open with a title, and whose turns may be made of mini-turns. It counts both.
/// </summary>
public abstract class MiniTurnGameManager<TChannel> : LessonGameManager<TChannel> where TChannel : struct
{
    /// <summary>The name of the title state.</summary>
    const string TitleState = "None";

    /// <summary>The index of the mini-turn being played, within its turn.</summary>
    protected int CurrentMiniTurn { get; private set; }

    /// <summary>Without a title the game begins with its first turn.</summary>
    protected virtual bool HasTitle => true;

    /// <summary>What the title state receives.</summary>
    protected virtual object? TitleData => null;

    /// <summary>How many mini-turns the current turn has.</summary>
    protected virtual int MiniTurnCount => 1;

    /// <summary>Counts the mini-turn as played, and tells the next-turn state what is left.</summary>
    protected NextTurnData FinishMiniTurn() => new(++CurrentMiniTurn, MiniTurnCount, CurrentTurn, adapter.GetMaxTurn());

    /// <summary>Goes on to the first mini-turn of the following turn.</summary>
    protected void BeginNextTurn()
    {
        AdvanceTurn();
        CurrentMiniTurn = 0;
        BeginTurn();
    }

    protected sealed override void Begin()
    {
        CurrentMiniTurn = 0;
        base.Begin();
    }

    private protected sealed override void Open()
    {
        if (HasTitle) Goto(TitleState, TitleData);
        else BeginTurn();
    }
}

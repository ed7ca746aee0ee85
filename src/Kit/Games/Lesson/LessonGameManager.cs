/// <summary>The manager of a game that goes through Init, Intro, GamePlay and FinishTurn, and counts the turns itself.</summary>
public abstract class LessonGameManager<TChannel> : GameManager<TChannel> where TChannel : struct
{
    /// <summary>The index of the turn being played.</summary>
    protected int CurrentTurn { get; private set; }

    /// <summary>The adapter's record for the turn being played.</summary>
    protected T TurnData<T>() => adapter.GetData<T>(CurrentTurn);

    /// <summary>Counts on. False when the last turn has been played.</summary>
    protected bool AdvanceTurn() => ++CurrentTurn < adapter.GetMaxTurn();

    /// <summary>Enters the first state of the current turn.</summary>
    protected abstract void BeginTurn();

    protected override void Begin()
    {
        CurrentTurn = 0;
        Open();
    }

    private protected virtual void Open() => BeginTurn();
}

/// <summary>The manager of a game that goes through Init, Intro, GamePlay, Guiding and NextTurn in every turn.</summary>
public abstract class StagedGameManager<TChannel> : GameManager<TChannel> where TChannel : struct
{
    /// <summary>The adapter's record for the turn being played.</summary>
    protected T TurnData<T>() => adapter.GetData<T>(StaticValue.CurrentTurn);

    protected override void OnStart()
    {
        StaticValue.CurrentTurn = 0;
        base.OnStart();
    }
}

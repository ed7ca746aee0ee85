namespace Pivran.Game.CatPuzzle;

/// <summary>Cat puzzle: the child drags the word for each picture onto it, and the cat knocks the picture away.</summary>
public sealed class CatPuzzleManager : MiniTurnGameManager<StateChannel>
{
    protected override bool HasTitle => false;

    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitFinish: Goto(StateName.Name.GamePlay); break;
            case StateName.Status.NexTurnStart: Goto(StateName.Name.NextTurn, FinishMiniTurn()); break;
            case StateName.Status.NextTurnFinish: BeginNextTurn(); break;
            case StateName.Status.FinishStart: Goto(StateName.Name.Finish); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Name.Init, TurnData<InitData>());
}

namespace Pivran.Game.FunMazes;

/// <summary>Picture maze: the child follows one picture from snowball to snowball, across the ice to the snowman.</summary>
public sealed class FunMazesManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro); break;
            case StateStatus.IntroFinish: Goto(StateName.GamePlay, TurnData<GamePlayData>()); break;
            case StateStatus.FinishTurnStart: Goto(StateName.FinishTurn); break;
            case StateStatus.FinishTurnFinish when AdvanceTurn(): BeginTurn(); break;
            case StateStatus.FinishTurnFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>() with { IsFirstTurn = CurrentTurn == 0 });
}

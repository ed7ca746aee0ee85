namespace Pivran.Game.FunQuizzesTwo;

/// <summary>Fill the box: the child packs as many of one thing as the shopkeeper asks for.</summary>
public sealed class FunQuizzesTwoManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro, TurnData<IntroData>()); break;
            case StateStatus.IntroFinish: Goto(StateName.GamePlay, TurnData<GamePlayData>()); break;
            case StateStatus.GamePlayFinish: Goto(AdvanceTurn() ? StateName.FinishTurn : StateName.EndGame); break;
            case StateStatus.FinishTurnFinish: BeginTurn(); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}

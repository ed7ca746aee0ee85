namespace Pivran.Game.IconFilling;

/// <summary>Picture gaps: the child drags pictures into the gaps of sentences that are read aloud.</summary>
public sealed class IconFillingManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro); break;
            case StateStatus.IntroFinish: Goto(StateName.GamePlay); break;
            case StateStatus.FinishTurnStart: Goto(StateName.FinishTurn); break;
            case StateStatus.FinishTurnFinish when AdvanceTurn(): BeginTurn(); break;
            case StateStatus.FinishTurnFinish: Goto(StateName.EndGame); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}

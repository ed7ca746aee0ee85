/*
 * Steers the game by answering what the states report. A turn runs through Init, Intro, GamePlay
 * and FinishTurn, and NextTurn starts the round again.
 */
namespace Pivran.Game.ShadowMatching;

/// <summary>Shadow matching: the child drags each picture onto its shadow.</summary>
public sealed class ShadowMatchingManager : LessonGameManager<StateChannel>
{
    public override void OnMMEvent(StateChannel eventType)
    {
        switch (eventType.Status)
        {
            case StateStatus.InitFinish: Goto(StateName.Intro); break;
            case StateStatus.IntroFinish: Goto(StateName.GamePlay); break;
            case StateStatus.FinishTurnStart:
                // Counted before the data is made, as the finish state takes CurrentTurn for the
                // number of turns completed.
                AdvanceTurn();
                Goto(StateName.FinishTurn, new FinishTurnData(CurrentTurn, adapter.GetMaxTurn()));
                break;
            case StateStatus.NextTurn: BeginTurn(); break;
        }
    }

    protected override void BeginTurn() => Goto(StateName.Init, TurnData<InitData>());
}

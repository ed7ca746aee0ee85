/*
 * Chooses the next state from the status that the current one raises. A turn runs through Init,
 * GamePlay, NextMiniTurnTwo, GamePlayMiniTurnTwo, ResultState and NextTurn, then starts over at
 * Init or ends in EndGame. The two guiding states are detours for an idle child or after repeated
 * wrong picks. A status without a case changes nothing.
 */
namespace Pivran.Game.LetCount;

/// <summary>Tap and count: the child taps the things on a raft as they are counted aloud, then picks their number.</summary>
public sealed class LetCountManager : StagedGameManager<StateChanel>
{
    public override void OnMMEvent(StateChanel eventType)
    {
        switch (eventType.StatusOfState)
        {
            case StateName.Status.InitStart: Begin(); break;
            // The data is the list of new pictures after Init, but one tapped picture or null
            // after the hint. GameplayState tells them apart by type.
            case StateName.Status.InitFinish or StateName.Status.GuidingMiniTurnOneFinish:
                Goto(StateName.Name.GamePlay, eventType.Data);
                break;
            case StateName.Status.GuidingMiniTurnOneStart: Goto(StateName.Name.GuidingMiniTurnOne); break;
            case StateName.Status.PlayFinish: Goto(StateName.Name.NextMiniTurnTwo, TurnData<MiniTurnTwoStateData>()); break;
            case StateName.Status.NextMiniTurnTwoFinish or StateName.Status.HandleResultFinish or StateName.Status.GuidingFinish:
                Goto(StateName.Name.GamePlayMiniTurnTwo);
                break;
            case StateName.Status.GameplayMiniTurnTwoFinish or StateName.Status.HandleResultStart:
                Goto(StateName.Name.ResultState, eventType.Data);
                break;
            case StateName.Status.GuidingStart: Goto(StateName.Name.Guiding); break;
            case StateName.Status.NextTurnStart: Goto(StateName.Name.NextTurn, adapter.GetMaxTurn()); break;
            case StateName.Status.EndGameStart: Goto(StateName.Name.EndGame); break;
        }
    }

    protected override void Begin() => Goto(StateName.Name.Init, TurnData<InitStateData>());
}

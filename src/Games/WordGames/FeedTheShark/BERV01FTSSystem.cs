/*
 * Binds five states to the objects that run them; the click states and FinishGame get no object
 * here.
 */
namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed class BERV01FTSSystem : GameFSMSystem
{
    protected override void OnWake()
    {
        Add(BERV01State.InitData, new BERV01FTSInitState());
        Add(BERV01State.IntroGame, new BERV01FTSIntroState());
        Add(BERV01State.PlayGame, new BERV01FTSPlayGuidingState());
        Add(BERV01State.NextTurn, new BERV01FTSNextTurnState());
        Add(BERV01State.OutroGame, new BERV01FTSOutroState());
    }
}

/*
 * Decides which state really follows a request and what data it enters with, taking a turn's data
 * from the adapter and holding the step from turn to turn.
 */
using static Pivran.XQ5.BERV01FeedTheShark.BERV01FTSHandleData;

namespace Pivran.XQ5.BERV01FeedTheShark;

public sealed class BERV01FTSNavigator : WordGameNavigator<BERV01State>
{
    protected override (BERV01State State, object? Data) Route(Adapter adapter, BERV01State requested, object? data)
    {
        switch (requested)
        {
            case BERV01State.InitData:
                MaxCountFish = adapter.GetMaxTurn() * RightFishEachTurn;
                DebugPivran.Log(() => $"  BERV01FTSHandleData.MaxCountFish{MaxCountFish}");
                return (requested, adapter.GetData<BERV01FTSInitStateData>(turn));
            case BERV01State.IntroGame:
                return (requested, adapter.GetData<BERV01FTSIntroStateData>(turn));
            case BERV01State.PlayGame:
                // A bare request counts as an unskipped visit, so the wait for the hand starts.
                return (requested, data ?? new BERV01FTSPlayStateData(IsSkipGuiding: false, IsReplay: false));
            case BERV01State.NextTurn:
                // With two turns, the first request moves turn from 0 to 1; the second makes it 2
                // and leads to the outro.
                if (++turn < adapter.GetMaxTurn()) return (requested, null);
                DebugPivran.Log(() => "OuttroFinishGame");
                return (BERV01State.OutroGame, null);
            case BERV01State.FinishGame:
                EndGame(showAnimationEndGame: false);
                return (requested, null);
            default:
                return (requested, null);
        }
    }
}

/*
 * Leads from one delivery to the next: it readies and fades in the following round, or, after the
 * last word, waits a second and raises FinishStart.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.FoodDelivery;

public sealed record NextTurnDependency(InitDataController InitDataContoller, AudioClip Pop);

public sealed class FoodDeliveryNextMiniTurnState : GameState<NextTurnDependency, NextTurnData>
{
    protected override async Task Visit(NextTurnData next, CancellationToken visit)
    {
        if (next.IsTurnOver)
        {
            await Wait.Seconds(1, visit);
            DebugPivran.Log(() => "FINISH");
            Raise(new StateChannel(StateName.Status.FinishStart));
            // Leaves before Prepare, which would otherwise be asked for a round past the last
            // word.
            return;
        }

        DebugPivran.Log(() => "NEXT MINI TURN");
        // Must come before the fade, so that the words which appear are those of the new round.
        Scene.InitDataContoller.Prepare(next.CurrentMiniturn);
        PlayAudioHelper.PlayAudio(Scene.Pop);
        await Scene.InitDataContoller.FadeInWords(visit);
        DebugPivran.Log(() => "NextMiniturn-------------");
        Raise(new StateChannel(StateName.Status.NextMiniTurnFinish));
    }
}

/*
 * Ends the game after a pause of one second: the frog's animation is reset, the music is stopped
 * and the end is announced. Leaving during the pause skips these three steps.
 */
namespace Pivran.Game.LeapingFrog;

public sealed record FinishDependency(FrogController FrogController);

public sealed class LeapingFrogFinishState : GameState<FinishDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        await Wait.Seconds(1, visit);
        Scene.FrogController.StopAnim();
        SoundCommand.Play(SoundChannel.STOP_MUSIC, null);
        GameEnd.Announce(celebrate: true);
    }

    protected override void OnLeftEarly(OperationCanceledException reason) => DebugPivran.Log(() => "Finish canceled.");
}

using PivranBase.Observer;

namespace Pivran.Game.CompareAndContrast;

public sealed record FinishDependency;

public sealed class CompareAndContrastFinishState : GameState<FinishDependency>
{
    protected override Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        StopAudioBackGround();
        GameEnd.Announce(celebrate: true);
        return Task.CompletedTask;
    }

    static void StopAudioBackGround() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
}

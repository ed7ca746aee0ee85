using PivranBase.Observer;

namespace Pivran.Game.CatPuzzle;

public sealed record FinishDependency(SceneObject ParticleWin);

/// <summary>The cat dances in confetti for five seconds, which takes the place of the common celebration.</summary>
public sealed class CatPuzzleFinishState : GameState<FinishDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Gotostate Finish");
        Scene.ParticleWin.SetActive(true);
        await Wait.Seconds(5, visit);
        StopAudioBackGround();
        GameEnd.Announce(celebrate: false);
        DebugPivran.Log(() => "Event End Game");
    }

    static void StopAudioBackGround() => ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
}

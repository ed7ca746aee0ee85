using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZezaDeVovo;

public sealed record FinishDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, BirdController BirdController, ConfigSound Sounds);

/// <summary>The bird flies up through the crown to its own nest, and cheers there.</summary>
public sealed class ZezaDeVovoFinishState : GameState<FinishDependency>
{
    AnimationBird Bird => Scene.BirdController.AnimationBird;

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        await Wait.Milliseconds(500, visit);
        DebugPivran.Log(() => "go to finish");
        PlayAudioHelper.PlayAudio(Scene.Sounds.BirdSound);
        await Bird.Happy(visit);

        Scene.BoughManager.MoveAway();
        await Task.WhenAll(Scene.BirdController.MoveCenterEnd(visit), Scene.IntroGameController.ReachTheTop(visit));
        await Scene.BirdController.FollowEnd(visit);

        await Wait.Milliseconds(500, visit);
        PlayAudioHelper.PlayAudio(Scene.Sounds.BirdSound);
        PlayAudioHelper.PlayAudio(Scene.Sounds.Win);
        await Bird.Happy(visit);
        await Bird.Happy(visit);
        Run(Bird.Happy);
        await Wait.Milliseconds(1000, visit);
        Scene.IntroGameController.PauseAnimEndGame();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
    }
}

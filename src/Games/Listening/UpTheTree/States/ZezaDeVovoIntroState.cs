using Pivran.Game.Helper;

namespace Pivran.Game.ZezaDeVovo;

public sealed record IntroDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, BirdController BirdController, ConfigSound Sounds);

/// <summary>The bird flies in and up the trunk to the first bough. Play begins once both have come to rest.</summary>
public sealed class ZezaDeVovoIntroState : GameState<IntroDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        DebugPivran.Log(() => "Go to state: Intro");
        PlayAudioHelper.PlayAudio(Scene.Sounds.BirdSound);
        PlayAudioHelper.PlayAudio(Scene.Sounds.WingFlap);
        await Scene.BirdController.MoveCenter(visit);
        await Task.WhenAll(MoveMapIntro(visit), CallAndPerch(visit));
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    async Task MoveMapIntro(CancellationToken visit)
    {
        const float ArrivalSeconds = 3;
        await Scene.IntroGameController.LeaveTheGround().Await(visit);
        Scene.BoughManager.BringFirstBoughs(ArrivalSeconds);
        await Scene.IntroGameController.ReachFirstBough(ArrivalSeconds).Await(visit);
    }

    async Task CallAndPerch(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.Sounds.CTA, visit);
        await Scene.BirdController.FollowStone(visit);
    }
}

using Pivran.Game.Helper;

namespace Pivran.Game.ZezaDeVovo;

public sealed record IntroDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, TransformController TransformController,
    BirdController BirdController, AudioClip AudioCTA, AudioClip BirdSound, AudioClip FlapSound);

/// <summary>The bird flies in and up the trunk to the first bough. Play begins once both have come to rest.</summary>
public sealed class ZezaDeVovoIntroState : GameState<IntroDependency>
{
    const float ClimbSeconds = 1.5f, ArrivalSeconds = 3;

    protected override string LeftEarlyWarning => "ZezaDeVovoIntroState: Operation was canceled.";

    protected override async Task Visit(CancellationToken visit)
    {
        DebugPivran.Log(() => "Go to state: Intro");
        PlayAudioHelper.PlayAudio(Scene.BirdSound);
        PlayAudioHelper.PlayAudio(Scene.FlapSound);
        await Scene.BirdController.MoveCenter(visit);
        await Task.WhenAll(MoveMapIntro(visit), CallAndPerch(visit));
        DebugPivran.Log(() => "Triggering IntroFinish State");
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }

    /// <summary>The foot of the tree leaves, a second screen passes by, and the third comes to rest with the first bough.</summary>
    async Task MoveMapIntro(CancellationToken visit)
    {
        var tree = Scene.IntroGameController;
        var points = Scene.TransformController;
        tree.MoveCanvas1(points.Below, ClimbSeconds);
        tree.MoveCanvas2Linear(points.Above, points.Centre, ClimbSeconds);
        await tree.MoveCanvas3Linear(points.PointTopZurIntro, points.Above, ClimbSeconds).Await(visit);

        Scene.BoughManager.BringFirstBoughs(ArrivalSeconds);
        tree.MoveCanvas2Cubic(points.Centre, points.Below, ArrivalSeconds);
        await tree.MoveCanvas3Cubic(points.Above, points.Centre, ArrivalSeconds).Await(visit);
    }

    async Task CallAndPerch(CancellationToken visit)
    {
        await PlayAudioHelper.PlayAudio(Scene.AudioCTA, visit);
        await Scene.BirdController.FollowStone(visit);
    }
}

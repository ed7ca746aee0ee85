using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.ZezaDeVovo;

public sealed record FinishDependency(
    BoughManager BoughManager, IntroGameController IntroGameController, TransformController TransformController,
    BirdController BirdController, AudioClip Win, AudioClip BirdSound);

/// <summary>The bird flies up through the crown to its own nest, and cheers there.</summary>
public sealed class ZezaDeVovoFinishState : GameState<FinishDependency>
{
    const float StepSeconds = 1.5f;

    protected override string LeftEarlyWarning => "ZezaDeVovoFinishState: Operation was canceled.";

    BirdController Bird => Scene.BirdController;

    protected override async Task Visit(CancellationToken visit)
    {
        await Wait.Milliseconds(500, visit);
        DebugPivran.Log(() => "go to finish");
        PlayAudioHelper.PlayAudio(Scene.BirdSound);
        await Bird.AnimationBird.Happy(visit);
        await Task.WhenAll(Bird.MoveCenterEnd(visit), AnimEndGame(visit));
        await Bird.FollowEnd(visit);
        await EndGame(visit);
    }

    /// <summary>The boughs sink away, the crown passes by, and the nest on top comes to rest.</summary>
    async Task AnimEndGame(CancellationToken visit)
    {
        var tree = Scene.IntroGameController;
        var points = Scene.TransformController;
        Scene.BoughManager.MoveBoughCurrent(points.Below, StepSeconds);
        Scene.BoughManager.MoveBoughOld(points.Below, StepSeconds / 2);
        tree.SetActiveNest(true);
        tree.MoveCanvasEnd2(points.PointTopZurIntro, points.Above, StepSeconds);
        await Task.WhenAll(
            tree.MoveCanvasEnd1Linear(tree.PointAboveScroll, points.Centre, StepSeconds).Await(visit),
            tree.ScrollNextLinearEnd().Await(visit));

        tree.MoveCanvasEnd1Cubic(points.Centre, points.Below, StepSeconds);
        await tree.MoveCanvasEnd2(points.Above, points.Centre, StepSeconds).Await(visit);
    }

    async Task EndGame(CancellationToken visit)
    {
        await Wait.Milliseconds(500, visit);
        PlayAudioHelper.PlayAudio(Scene.BirdSound);
        PlayAudioHelper.PlayAudio(Scene.Win);
        await Bird.AnimationBird.Happy(visit);
        await Bird.AnimationBird.Happy(visit);
        Run(Bird.AnimationBird.Happy);
        await Wait.Milliseconds(1000, visit);
        Scene.IntroGameController.PauseAnimEndGame();
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_MUSIC));
        GameEnd.Announce(celebrate: true);
    }
}

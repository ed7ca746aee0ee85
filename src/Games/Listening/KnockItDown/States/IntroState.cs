using Pivran.Game.Helper;

namespace Pivran.Game.BuildingDemolition;

public sealed record IntroStateDependency(
    BackBlackController BackBlackController, BuildingController BuildingController, IntroConfig IntroConfig,
    GameNameController GameNameController, ZurSpineController ZurSpine, SceneObject PointZur,
    ListButtonAnswerController ListButtonAnswerController);

/// <summary>The house comes out of the dark, its words appear and Zur walks up to it.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    const float WalkSeconds = 3;

    protected override async Task Visit(CancellationToken visit)
    {
        Scene.BuildingController.SetActive(true);
        Scene.GameNameController.SetActive(false);
        await Scene.BackBlackController.Fade(0, seconds: 1, visit);

        var line = PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioIntro, visit);
        Scene.ZurSpine.Moving();
        Scene.ListButtonAnswerController.FadeAnswers();
        await Scene.ZurSpine.Owner.MoveTo(Scene.PointZur.Position, WalkSeconds).Await(visit);
        Scene.ZurSpine.Idle();
        await Task.WhenAll(Wait.Milliseconds(Scene.IntroConfig.Delay1000, visit), line);
        Raise(new StateChannel(StateName.Status.IntroFinish));
    }
}

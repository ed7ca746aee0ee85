using Pivran.Game.Helper;

namespace Pivran.Game.HowMany;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, SceneObject PointBarQuestion, List<ButtonAnswerController> ListButtonAnswer,
    List<SceneObject> ListPointButtonAnswer, IntroConfig IntroConfig);

/// <summary>Asks the question while sign and numbers slide in.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        Scene.BarQuestion.SlideTo(Scene.PointBarQuestion.Position);

        // Not bound to the visit: every number must arrive, however short the question is.
        Run(_ => SlideButtonsIn(Scene.BarQuestion.DestroyToken));
        await Scene.BarQuestion.Ask(Scene.IntroConfig.AudioHowMany, Scene.IntroConfig.AudioAreThere);
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }

    async Task SlideButtonsIn(CancellationToken cancel)
    {
        foreach (var (button, point) in Scene.ListButtonAnswer.Zip(Scene.ListPointButtonAnswer))
        {
            PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxSlide);
            button.SlideTo(point.Position);
            await Wait.Milliseconds(Scene.IntroConfig.Delay200, cancel);
        }
    }
}

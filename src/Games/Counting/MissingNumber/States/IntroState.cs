using Pivran.Game.Helper;

namespace Pivran.Game.NumberChallenge;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber,
    IntroConfig IntroConfig);

/// <summary>The train comes in with its gap, the blocks appear, and the child is asked.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        Scene.ListBarNumber.First(bar => bar.IsHidden).SetActiveImageHidden(true);
        PlayAudioHelper.PlayAudio(config.SfxSlide);
        await Scene.BarQuestion.MoveIn().Await(visit);

        foreach (var button in Scene.ListButtonAnswer)
        {
            button.FadeButton(1);
            PlayAudioHelper.PlayAudio(config.SfxPopUp);
            await Wait.Milliseconds(config.Delay200, visit);
        }

        await PlayAudioHelper.PlayAudio(config.AudioCTA, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }
}

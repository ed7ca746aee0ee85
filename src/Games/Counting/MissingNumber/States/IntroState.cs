using Pivran.Game.Helper;

namespace Pivran.Game.NumberChallenge;

public sealed record IntroStateDependency(
    BarQuestionController BarQuestion, List<ButtonAnswerController> ListButtonAnswer, List<BarNumberController> ListBarNumber,
    IntroConfig IntroConfig);

/// <summary>The train comes in with its gap, the blocks appear, and the child is asked.</summary>
public sealed class IntroState : GameState<IntroStateDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        SetUpBarNumber();
        PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxSlide);
        await Scene.BarQuestion.MoveIn().Await(visit);
        await HandlePopUpButtonAnswer(visit);
        await PlayAudioHelper.PlayAudio(Scene.IntroConfig.AudioCTA, visit);
        Raise(new StateChanel(StateName.Status.IntroFinish));
    }

    void SetUpBarNumber()
    {
        foreach (var bar in Scene.ListBarNumber.Where(bar => bar.IsHidden))
        {
            bar.SetActiveAnswer(false);
            bar.SetActiveImageHidden(true);
        }
    }

    async Task HandlePopUpButtonAnswer(CancellationToken visit)
    {
        foreach (var button in Scene.ListButtonAnswer)
        {
            button.FadeButton(1);
            PlayAudioHelper.PlayAudio(Scene.IntroConfig.SfxPopUp);
            await Wait.Milliseconds(Scene.IntroConfig.Delay200, visit);
        }
    }
}

using Pivran.Game.Helper;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record IntroDependency(
    LaptopController LaptopController, QuestionController QuestionController, AnswerSystemController AnswerSystemController,
    AudioClip SfxCTA, AudioClip SfxSlide, AudioClip SfxPop, IntroConfig IntroConfig);

/// <summary>Brings in the question and the answers, and reads each aloud.</summary>
public sealed class IntroState : GameState<IntroDependency>
{
    bool isPlayCTA;

    protected override StepName? LoggedAs => new("IntroState", "OnEnter");

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.IntroConfig;
        Scene.LaptopController.FadeIn(config.TimeFadeInImage);
        if (isPlayCTA) await Wait.Seconds(config.DelayIntroFromNextTurn, visit);
        else await PlayAudioHelper.PlayAudio(Scene.SfxCTA, visit);
        isPlayCTA = true;

        Scene.QuestionController.MoveIn(config.TimeQuestionMoveIn);
        PlayAudioHelper.PlayAudio(Scene.SfxSlide);
        await PlayAudioHelper.PlayAudio(Scene.QuestionController.AudioClip, visit);

        foreach (var answer in Scene.AnswerSystemController.ListAnswerCurrent)
        {
            answer.PopIn(config.TimeAnsewrPopupIn);
            await PlayAudioHelper.PlayAudio(Scene.SfxPop, visit);
            await Wait.Seconds(config.DelayPerPopup, visit);
        }

        await Wait.Seconds(config.DelayAfterGamePlayState, visit);
        foreach (var answer in Scene.AnswerSystemController.ListAnswerCurrent)
        {
            answer.SetColor(AnswerLook.Spoken);
            await PlayAudioHelper.PlayAudio(answer.AudioClip, visit);
            answer.SetColor(AnswerLook.Plain);
        }

        Raise(new StateChannel(StateStatus.IntroFinish));
    }
}

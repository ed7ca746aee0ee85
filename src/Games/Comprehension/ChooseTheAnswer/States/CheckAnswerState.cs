using Pivran.Game.Helper;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record CheckAnswerDependency(
    QuestionController QuestionController, AnswerSystemController AnswerSystemController, AudioClip SfxRight, AudioClip SfxWrong,
    CheckAnswerConfig CheckAnswerConfig);

public sealed class CheckAnswerState : GameState<CheckAnswerDependency, AnswerController>
{
    protected override string LeftEarlyWarning => new StepName("CheckAnswerState", "CheckAnswer").Canceled;

    protected override string FailureText => new StepName("CheckAnswerState", "OnEnter").Failed;

    protected override async Task Visit(AnswerController answer, CancellationToken visit)
    {
        Scene.QuestionController.IsOpen = false;
        Scene.AnswerSystemController.ListAnswerCurrent.SetOpen(false);
        if (answer.IsCorrect)
        {
            Scene.AnswerSystemController.SetFirework(answer);
            answer.SetColor(AnswerLook.Right);
            await PlayAudioHelper.PlayAudio(Scene.SfxRight, visit);
            Raise(new StateChannel(StateStatus.GamePlayFinish));
        }
        else
        {
            answer.SetInteracable(false);
            answer.SetColor(AnswerLook.Wrong);
            answer.Shake(Scene.CheckAnswerConfig.DurationShake, Scene.CheckAnswerConfig.StrengthShake).OnComplete(() =>
            {
                answer.SetColor(AnswerLook.Plain);
                answer.SetInteracable(true);
            });
            await PlayAudioHelper.PlayAudio(Scene.SfxWrong, visit);
            Raise(new StateChannel(StateStatus.GamePlayStart));
        }
    }
}

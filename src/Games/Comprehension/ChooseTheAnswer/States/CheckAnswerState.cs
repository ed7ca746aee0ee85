using Pivran.Game.Helper;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record CheckAnswerDependency(
    QuestionController QuestionController, AnswerSystemController AnswerSystemController, Audio Audio,
    CheckAnswerConfig CheckAnswerConfig);

public sealed class CheckAnswerState : GameState<CheckAnswerDependency>
{
    protected override string LeftEarlyWarning => "CheckAnswerState.CheckAnswer Canceled.";

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        var answer = (AnswerController)data!;
        Scene.QuestionController.IsOpen = false;
        Scene.AnswerSystemController.ListAnswerCurrent.SetOpen(false);
        if (answer.IsCorrect)
        {
            Scene.AnswerSystemController.SetFirework(answer);
            answer.Show(AnswerLook.Right);
            await PlayAudioHelper.PlayAudio(Scene.Audio.SfxRightAudioClip, visit);
            Raise(new StateChannel(StateStatus.GamePlayFinish));
        }
        else
        {
            answer.Refuse(Scene.CheckAnswerConfig.DurationShake, Scene.CheckAnswerConfig.StrengthShake);
            await PlayAudioHelper.PlayAudio(Scene.Audio.SfxWrongAudioClip, visit);
            Raise(new StateChannel(StateStatus.GamePlayStart));
        }
    }
}

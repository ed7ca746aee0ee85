using Pivran.Game.Helper;

namespace Pivran.Game.MultipleChoiceQuestion;

public sealed record CheckTurnDependency(
    LaptopController LaptopController, QuestionController QuestionController, AnswerSystemController AnswerSystemController,
    AnimCorrectController AnimCorrectController, AudioClip SfxYeah);

/// <summary>Puts the question and its answer in the middle while the friends cheer. After the last turn all stay.</summary>
public sealed class CheckTurnState : GameState<CheckTurnDependency, CheckTurnData>
{
    const float InSeconds = 0.25f, OutSeconds = 0.5f;

    protected override async Task Visit(CheckTurnData turns, CancellationToken visit)
    {
        Scene.LaptopController.FadeOut(InSeconds);
        await Scene.AnswerSystemController.FadeOurAnswerWrong(InSeconds, visit);

        Scene.QuestionController.MoveToCenter(InSeconds);
        Scene.AnimCorrectController.RandomAnimCorrect(InSeconds);
        await Scene.AnswerSystemController.MoveToCenter(InSeconds).Await(visit);
        await PlayAudioHelper.PlayAudio(Scene.SfxYeah, visit);

        if (turns.CurrentTurn < turns.MaxTurn - 1)
        {
            Scene.AnswerSystemController.MoveOut();
            Scene.AnimCorrectController.MoveOut(OutSeconds);
            await Scene.QuestionController.MoveOut(OutSeconds).Await(visit);
        }

        Raise(new StateChannel(StateStatus.CheckTurnFinish));
    }
}

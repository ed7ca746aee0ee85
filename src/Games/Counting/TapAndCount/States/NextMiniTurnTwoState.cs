/*
 * Leads from counting to picking. It deals the numbers to the buttons, loads the second question
 * into the banner and lets the last count be heard out. Then it brings in the banner, the answer
 * bar and the pictures' bar, reads the question and fades the buttons in. NextMiniTurnTwoFinish
 * lets the picking start.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.LetCount;

public sealed record NextMiniTurnTwoDependency(
    BarQuestionController BarQuestionController, SceneObject PointBarQuestion, SceneObject TransformBarAnswer,
    SceneObject PointBarAnswer, SceneObject TransformBarImageQuestion, SceneObject PointBarImageQuestion,
    NextMiniTurnTwoConfig NextMiniTurnTwoConfig, List<ButtonAnswerController> ListButtonAnswer);

/// <summary>Asks the second question and offers four numbers.</summary>
public sealed class NextMiniTurnTwoState : GameState<NextMiniTurnTwoDependency, MiniTurnTwoStateData>
{
    const int PauseMilliseconds = 200;

    protected override async Task Visit(MiniTurnTwoStateData turn, CancellationToken visit)
    {
        var bar = Scene.BarQuestionController;
        HandleRandomAnswers(turn);
        bar.SetListTextQuestion(turn.MiniTurnTwo.GetDataTextQuestion());
        bar.SetListAudioQuestion(turn.MiniTurnTwo.GetDataAudioQuestion());
        bar.SetTextQuestion();
        await Wait.Milliseconds(PauseMilliseconds, visit);
        await Wait.Until(() => !Mixer.IsSpeaking, visit); // the last number is still being said
        await bar.SlideTo(Scene.PointBarQuestion.Position, Ease.InOutCirc).Await(visit);

        // Neither move is awaited, so both bars travel together while the question is already
        // being read.
        Scene.TransformBarAnswer.MoveTo(Scene.PointBarAnswer.Position, 0.5f).Eased(Ease.Linear);
        Scene.TransformBarImageQuestion.MoveTo(Scene.PointBarImageQuestion.Position, 0.3f).Eased(Ease.Linear);
        PlayAudioHelper.PlayAudio(Scene.NextMiniTurnTwoConfig.Sfx_BoardIn);
        await bar.PlayQuestionAudio(visit);
        await HandleFadeInAndSound(visit);
        Raise(new StateChanel(StateName.Status.NextMiniTurnTwoFinish));
    }

    async Task HandleFadeInAndSound(CancellationToken visit)
    {
        // Zip stops at the shorter list, so a button without a sound of its own would not fade in.
        foreach (var (button, pop) in Scene.ListButtonAnswer.Zip(Scene.NextMiniTurnTwoConfig.Sfx_Popup))
        {
            button.FadeButton(1);
            PlayAudioHelper.PlayAudio(pop);
            await Wait.Milliseconds(PauseMilliseconds, visit);
        }
    }

    void HandleRandomAnswers(MiniTurnTwoStateData turn)
    {
        var right = turn.NumberImageAnswer;
        // Both ends are included: 1 and 9 give 9 - 1 + 1 = 9 numbers, and a right answer of 4
        // leaves eight wrong ones. Without Except the right number could appear on two buttons.
        var wrong = Chance.Shuffled(Enumerable.Range(turn.Min, turn.Zur - turn.Min + 1).Except([right]));
        // The right number comes first and so always gets a button, while shuffling the buttons
        // hides which one. The wrong numbers left over are dropped.
        foreach (var (button, number) in Chance.Shuffled(Scene.ListButtonAnswer).Zip(wrong.Prepend(right)))
        {
            button.SetAnswer($"{number}");
            button.IsCorrect = number == right;
        }
    }
}

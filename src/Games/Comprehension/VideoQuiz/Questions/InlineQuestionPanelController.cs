/*
 * Handles the answers to a question that holds up a clip. Show keeps the callback and lets the
 * base class ask. A wrong answer leads through Refuse back to waiting, as often as needed; a right
 * one leads through Celebrate, which closes the panel and calls back so that the clip can go on.
 */
namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>Asks a question in the middle of a clip, until it is answered rightly.</summary>
public sealed class InlineQuestionPanelController : QuestionPanel
{
    const float CorrectFeedbackDuration = 0.7f, WrongFeedbackHoldSeconds = 0.2f, MoveToCenterDuration = 0.25f;

    [Scene] float answerDisappearDuration = 0.3f;
    [Scene] Ease moveToCenterEase = Ease.OutCubic;

    Action onResolved;

    protected override string LogName => "Inline question";

    public void Show(InlineQuestionData question, int questionOrder, Action resolved)
    {
        onResolved = resolved;
        // Nothing is locked, so after a wrong answer the child can choose among all the shown
        // answers again.
        Ask(question, lockedAnswerIndex: null, questionOrder);
    }

    protected override void OnAnswer(InlineAnswerButtonBase chosen)
    {
        if (chosen.IsCorrect) Run("Inline correct-answer flow", showing => Celebrate(chosen, showing));
        else Run("Inline incorrect-answer flow", showing => Refuse(chosen, showing));
    }

    async Task Celebrate(InlineAnswerButtonBase chosen, CancellationToken showing)
    {
        Sound(Config.InlineCorrectSfx, isShared: true);
        chosen.PlayCorrectFeedback();
        // Waits for the longer of the two: 0.7 s at least, more if the answer's voice lasts
        // longer.
        await Task.WhenAll(Wait.Seconds(CorrectFeedbackDuration, showing), Say(chosen.Answer.AnswerAudio, showing));

        chosen.ResetVisual();
        chosen.IsChosen = true;
        foreach (var other in ActiveButtons.Except([chosen])) other.PlayDisappear(answerDisappearDuration);
        var move = chosen.Owner.MoveAnchoredTo(Vector2.Zero, MoveToCenterDuration).Eased(moveToCenterEase);
        await Task.WhenAll(move.Await(showing), Say(Config.InlineCorrectEncouragementAudio, showing));

        // Cancels the very token these steps run on, so nothing after it may wait on that token.
        Close();
        onResolved();
    }

    async Task Refuse(InlineAnswerButtonBase chosen, CancellationToken showing)
    {
        Sound(Config.InlineWrongSfx, isShared: true);
        chosen.PlayIncorrectFeedback();
        await Say(chosen.Answer.AnswerAudio, showing);
        await Wait.Seconds(WrongFeedbackHoldSeconds, showing);
        chosen.ResetVisual();
        // Opens the buttons again and starts the guidance from its first wait.
        AwaitAnswer(showing);
    }
}

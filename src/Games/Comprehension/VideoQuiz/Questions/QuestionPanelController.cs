namespace Pivran.Game.VideoInteractiveMultipleChoice;

/// <summary>Asks the question of a turn. The buttons give no verdict: the clip that follows does.</summary>
public sealed class QuestionPanelController : QuestionPanel
{
    [Scene] Image backgroundImage;
    [Scene] float answerHoldSeconds = 0.5f;

    Action<bool, int> onAnswered;

    protected override string LogName => "Turn question";

    /// <param name="answered">With whether the answer is right, and its index.</param>
    public void Show(QuestionData question, int? lockedAnswerIndex, int questionOrder, Action<bool, int> answered)
    {
        onAnswered = answered;
        backgroundImage.Sprite = question.BackgroundImage;
        backgroundImage.Owner.SetActive(question.BackgroundImage is not null);
        Ask(question, lockedAnswerIndex, questionOrder);
    }

    /// <summary>True if the question's still picture stays, to cover the video until <see cref="HideBackground"/>.</summary>
    public bool Hide()
    {
        Close();
        return backgroundImage.Owner.ActiveSelf;
    }

    public void HideBackground() => backgroundImage.Owner.SetActive(false);

    protected override void OnAnswer(InlineAnswerButtonBase chosen) => Run("Turn question answer-hold", async showing =>
    {
        Sound(chosen.IsCorrect ? Config.InlineCorrectSfx : Config.InlineWrongSfx, isShared: false);
        await Wait.Seconds(answerHoldSeconds, showing);
        onAnswered(chosen.IsCorrect, ActiveButtons.IndexOf(chosen));
    });
}

namespace Pivran.Manager.Story.AIStory;

public sealed class MultipleChoicePage : ActivityPage
{
    protected override PageActivity Activity => Owner.Require<PageChoice>();
}

/// <summary>The choice on a page of its own. The question stays on screen, and a right answer keeps its look.</summary>
public sealed class PageChoice : ChoiceActivity
{
    [Scene] Text questionText;
    [Scene] AnswerButton answerButton1, answerButton2;

    protected override AnswerButtonBase[] SetUpQuestion()
    {
        questionText.Value = Data.QuestionText ?? "";
        return [answerButton1, answerButton2];
    }

    protected override async Task ProcessCorrectAnswerAsync(
        AnswerButtonBase chosen, AnswerButtonBase unchosen, ActivityVisit visit)
    {
        chosen.PlayCorrectFeedback(onComplete: () => { });
        unchosen.PlayDisappearAnimation(fadeDuration);
        await visit.Until(done => chosen.MoveToCenterPosition(moveDuration, moveEase, done));
        await visit.Hear(chosen.AnswerData.AnswerAudio);
    }

    protected override Task ProcessIncorrectAnswerAsync(AnswerButtonBase chosen, ActivityVisit visit)
    {
        chosen.PlayIncorrectFeedback(onComplete: chosen.ResetToNormalVisual);
        return visit.Hear(chosen.AnswerData.AnswerAudio);
    }
}

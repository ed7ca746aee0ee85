namespace Pivran.Manager.Story.AIStory;

public sealed class TextAnswerButton : AnswerButtonBase
{
    [Scene] Text answerText;

    protected override void SetupContent(AnswerData answer) => Fill(answerText, answer.AnswerText);
}

public sealed class ImageAnswerButton : AnswerButtonBase
{
    [Scene] Image answerImage;

    protected override void SetupContent(AnswerData answer) => Fill(answerImage, answer.AnswerImage);
}

/// <summary>Shows only a loudspeaker: its answer is heard when it appears.</summary>
public class AudioAnswerButton : AnswerButtonBase
{
    [Scene] protected Image iconSpeaker;
    [Scene] Color normalColor, correctColor, incorrectColor;

    protected override void SetupContent(AnswerData answer) => iconSpeaker.Owner.SetActive(true);

    protected override void ApplyCorrectVisualFeedback()
    {
        base.ApplyCorrectVisualFeedback();
        iconSpeaker.ColorTo(correctColor, feedbackDuration);
    }

    protected override void ApplyIncorrectVisualFeedback()
    {
        base.ApplyIncorrectVisualFeedback();
        iconSpeaker.ColorTo(incorrectColor, feedbackDuration / 2);
    }

    protected override void ResetTypeSpecificState()
    {
        base.ResetTypeSpecificState();
        iconSpeaker.KillTweens();
        iconSpeaker.Color = normalColor;
    }
}

/// <summary>The button of a <see cref="MultipleChoicePage"/>, which is of any kind that its scene says.</summary>
public sealed class AnswerButton : AudioAnswerButton
{
    [Scene] AnswerButtonType buttonType;
    [Scene] Text answerText;
    [Scene] Image answerImage;

    protected override void SetupContent(AnswerData answer)
    {
        Fill(answerText, buttonType == AnswerButtonType.Text ? answer.AnswerText : null);
        Fill(answerImage, buttonType == AnswerButtonType.Image ? answer.AnswerImage : null);
        iconSpeaker.Owner.SetActive(buttonType == AnswerButtonType.Audio);
    }
}

using PivranBase.Observer;

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>One sound in its flame.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    static readonly Color ColorBlue = Color.Parse("#0000FF"), ColorRed = Color.Parse("#FF0000");
    static readonly Color ColorOriginal = Color.Parse("#000000");

    [Scene] SkeletonGraphic animFire;
    [Scene] Text textAnswer;

    public AudioClip? AudioPhonic { get; private set; }

    public void SetAnswer(ButtonAnswer sound)
    {
        textAnswer.Value = sound.TextAnswer;
        IsCorrect = sound.IsCorrect;
        IsChosen = false;
        AudioPhonic = sound.AudioAnswer;
        animFire.Owner.SetActive(true);
        ChangeColorTextOriginal();
    }

    public void ChangeColorTextWrong() => textAnswer.Color = ColorRed;

    public void ChangeColorTextOriginal() => textAnswer.Color = ColorOriginal;

    public void AnimCorrect()
    {
        textAnswer.Color = ColorBlue;
        animFire.Owner.SetActive(false);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
}

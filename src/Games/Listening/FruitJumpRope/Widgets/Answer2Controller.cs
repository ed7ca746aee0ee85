using PivranBase.Observer;

namespace Pivran.Game.FruitJumpRope;

/// <summary>One of the three written choices.</summary>
public sealed class Answer2Controller : AnswerButton
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    [Scene] Color colorWhite, colorOriginal, colorRed, colorGreen;

    [Scene] public Text TextAnswer { get; set; }

    public void SetUpButton(string text, bool isCorrect)
    {
        Paint(colorWhite, colorOriginal);
        Owner.Scale = Vector2.Zero;
        TextAnswer.Value = text;
        IsCorrect = isCorrect;
        IsChosen = false;
    }

    public void ScaleButton()
    {
        Owner.SetActive(true);
        ScaleTo(1.5f, 0.3f, Ease.OutElastic);
    }

    public void Correct() => Paint(colorGreen, colorWhite);

    public void Shake()
    {
        Paint(colorRed, colorWhite);
        Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH).OnComplete(() => Paint(colorWhite, colorOriginal));
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));

    void Paint(Color face, Color letters)
    {
        Owner.Require<Image>().Color = face;
        TextAnswer.Color = letters;
    }
}

using PivranBase.Observer;

namespace Pivran.Game.DiamondSeeker;

/// <summary>A mine cart with a word on its side and a rock in it. The right one's rock holds a diamond.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    const string ANIMATION_NOMAL = "bottom", ANIMATION_CORRECT = "chon dung", ANIMATION_WRONG = "chon sai";
    const float TIME_MOVE = 0.3f;

    [Scene] Text textAnswer;
    [Scene] Color colorOriginalText, colorHighLightText;
    [Scene] SceneObject trasformCenter;
    [Scene] SkeletonGraphic animButtonAnswer;

    public AudioClip? AudioAnswer { get; set; }

    /// <summary>Shows the cart with that word.</summary>
    public void SetTextAnswer(string text)
    {
        Owner.SetActive(true);
        IsChosen = false;
        textAnswer.Value = text;
        ResetColorText();
    }

    /// <summary>Lights the word while it is spoken.</summary>
    public void SetColorTextHighLight() => textAnswer.Color = colorHighLightText;

    public void ResetColorText() => textAnswer.Color = colorOriginalText;

    public Tween MoveToCenter() => Owner.MoveTo(trasformCenter.Position, TIME_MOVE).Eased(Ease.InCubic);

    /// <summary>It vanishes at once.</summary>
    public void FadeOut() => Owner.SetActive(false);

    public void StartAnimationNomal() => animButtonAnswer.Play(ANIMATION_NOMAL);

    public Task StartAnimationCorrect(CancellationToken cancel)
    {
        FadeOutText();
        return animButtonAnswer.Perform(ANIMATION_CORRECT, cancel);
    }

    public Task StartAnimationFalse(CancellationToken cancel) => animButtonAnswer.Perform(ANIMATION_WRONG, cancel);

    /// <summary>The button's tap, which a tap during the hint repeats.</summary>
    public void OnClickAnswerButton()
    {
        DebugPivran.Log(() => "OnClick");
        ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
    }

    protected override void OnClick() => OnClickAnswerButton();

    void FadeOutText() => textAnswer.FadeTo(0, 1);
}

using PivranBase.Observer;

namespace Pivran.Game.LetCount;

/// <summary>One picture to count, or the transparent template of them all.</summary>
public sealed class ImageQuestionController : GameButton
{
    [Scene] Image imageQuestion;
    [Scene] SceneObject badge;
    [Scene] Text number;

    /// <summary>Rocks the picture until it is counted.</summary>
    [Scene] KeyFrameAnimator beckoning;

    /// <summary>It has been counted.</summary>
    public bool IsClick { get; set; }

    protected override bool CanBeCarried => true;

    public ImageQuestionController CreateInstance(SceneObject parent)
    {
        var copy = this.Copy(parent);
        copy.beckoning.Phase = Chance.Value;
        copy.Owner.SetActive(true);
        return copy;
    }

    public void FadeButtonImage(float alpha) => imageQuestion.FadeTo(alpha, 0.2f).Eased(Ease.Linear);

    public void SetImageQuestion(Sprite? picture) => imageQuestion.Sprite = picture;

    public void SetNumber(string text) => number.Value = text;

    /// <summary>Shows the number that it was given when it was counted.</summary>
    public void SetActiveNumber()
    {
        badge.SetActive(true);
        badge.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        beckoning.Enabled = false;
        imageQuestion.Owner.RotateTo(0, 0.2f);
        imageQuestion.Owner.PunchScale(0.2f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }

    /// <summary>It takes no more taps.</summary>
    protected override void OnClick()
    {
        IsOpen = false;
        IsChosen = true;
        ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
    }
}

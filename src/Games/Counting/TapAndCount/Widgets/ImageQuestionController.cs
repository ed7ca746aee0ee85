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
    public bool IsClick { get; private set; }

    public ImageQuestionController CreateInstance(SceneObject parent, Sprite? picture)
    {
        var copy = this.Copy(parent);
        copy.imageQuestion.Sprite = picture;
        copy.beckoning.Phase = Chance.Value;
        copy.Owner.SetActive(true);
        return copy;
    }

    public void FadeButtonImage(float alpha) => imageQuestion.FadeTo(alpha, 0.2f).Eased(Ease.Linear);

    /// <summary>Counts it: it shows the number and takes no more taps.</summary>
    public void SetNumber(int value)
    {
        IsClick = IsChosen = true;
        IsOpen = false;
        number.Value = $"{value}";
        badge.SetActive(true);
        badge.ScaleTo(1, 0.3f).Eased(Ease.OutBack);
        beckoning.Enabled = false;
        imageQuestion.Owner.RotateTo(0, 0.2f);
        imageQuestion.Owner.PunchScale(0.2f, 0.4f, vibrato: 3, elasticity: 0.5f);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.Click, this));
}

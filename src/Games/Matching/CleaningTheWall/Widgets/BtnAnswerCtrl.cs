using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.CleaningTheWall;

/// <summary>An answer that shows either a word's picture or its text.</summary>
public sealed class BtnAnswerCtrl : AnswerButton
{
    [Scene] Image? iconWord;
    [Scene] FireworkController fireworkCtrl;
    [Scene] Color correctColor, wrongColor;

    [Scene] public Text? TxtBtn { get; set; }

    public void InitImgBtn(Sprite? sprite, bool isCorrect)
    {
        iconWord!.Sprite = sprite;
        Appear(isCorrect);
    }

    public void InitTxtBtn(string txt, bool isCorrect)
    {
        TxtBtn!.Value = txt;
        Appear(isCorrect);
    }

    public void FadeOutBtn(float duration) =>
        Owner.Require<CanvasGroup>().FadeTo(0, duration).Eased(Ease.Linear).OnComplete(() => Owner.SetActive(false));

    protected override void OnClick()
    {
        ShowVerdict(IsCorrect ? correctColor : wrongColor);
        if (IsCorrect) fireworkCtrl.Burst(Owner);
        ObserverManager.TriggerEvent(new AnswerChannel(this));
    }

    void Appear(bool isCorrect)
    {
        IsCorrect = isCorrect;
        ClearVerdict();
        Owner.Require<CanvasGroup>().Alpha = 1;
        Owner.SetActive(true);
    }
}

using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

/// <summary>A stone with a word.</summary>
public sealed class ButtonStone : AnswerButton
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    [Scene] SceneObject imgTick, imgX;
    [Scene] FireworkController fireWork;

    [Scene] public Text TextAnswer { get; set; }

    public void SetUpStone(ButtonAnswer answer)
    {
        imgTick.SetActive(false);
        imgX.SetActive(false);
        SetText(answer.TextAnswer);
        IsCorrect = answer.IsCorrect;
        IsChosen = false;
    }

    public void SetText(string text)
    {
        TextAnswer.Value = text;
        TextAnswer.Color = TextAnswer.Color.WithAlpha(1);
    }

    public void FadeOuttext() => TextAnswer.FadeTo(0, 0.5f);

    public void SetPosStart(float x) => Owner.Position = Owner.Position with { X = x };

    public void StartShakeIdle() => Pulse(1.03f, 1);

    /// <summary>Shows a child who does not understand the question that it is the right one.</summary>
    public void Beckon() => Pulse(1.15f, seconds: 0.3f, times: 5).OnComplete(StartShakeIdle);

    public void StopShakeIdle() => ScaleTo(1, 0.2f, Ease.OutQuad);

    public void RestartShakeIdle()
    {
        StopShakeIdle();
        StartShakeIdle();
    }

    public async Task Correct(CancellationToken cancel)
    {
        StopShakeIdle();
        FadeOuttext();
        imgTick.SetActive(true);
        await fireWork.Burst(Owner, cancel);
        imgTick.SetActive(false);
    }

    public void Shake()
    {
        StopShakeIdle();
        FadeOuttext();
        imgX.SetActive(true);
        Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);
    }

    public Tween MoveOut(float x) => Owner.MoveXTo(x, 0.5f).OnComplete(() => Owner.SetActive(false));

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(this));
}

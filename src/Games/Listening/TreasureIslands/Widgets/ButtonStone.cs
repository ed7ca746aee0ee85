using PivranBase.Firework;
using PivranBase.Observer;

namespace Pivran.Game.ZodaroviRizu;

/// <summary>A stone with a word.</summary>
public sealed class ButtonStone : AnswerButton
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    /// <summary>Its flight ends this far above the water.</summary>
    static readonly Vector2 AboveTarget = new(0, 1.2f);

    [Scene] SceneObject imgTick, imgX;
    [Scene] FireworkController fireWork;
    [Scene] Text textAnswer;

    public void SetUpStone(ButtonAnswer answer)
    {
        imgTick.SetActive(false);
        imgX.SetActive(false);
        textAnswer.Value = answer.TextAnswer;
        textAnswer.Color = textAnswer.Color.WithAlpha(1);
        IsCorrect = answer.IsCorrect;
        IsOpen = IsChosen = false;
    }

    public void StartShakeIdle() => Pulse(1.03f, 1);

    public async Task Correct(CancellationToken cancel)
    {
        ShowMark(imgTick);
        await fireWork.Burst(Owner, cancel);
        imgTick.SetActive(false);
    }

    public void Shake()
    {
        ShowMark(imgX);
        Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);
    }

    /// <summary>Flies in an arc, and vanishes.</summary>
    public Tween FlyTo(Vector2 target, float seconds, float height)
    {
        var start = Owner.Position;
        var end = target + AboveTarget;
        var control = (start + end) / 2 + new Vector2(0, height);
        return Tweens.Number(0, 1, seconds, Place).Eased(Ease.InOutSine).For(Owner).OnComplete(() => Owner.SetActive(false));

        void Place(float t) => Owner.Position = Vector2.Lerp(Vector2.Lerp(start, control, t), Vector2.Lerp(control, end, t), t);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(this));

    void ShowMark(SceneObject mark)
    {
        ScaleTo(1, 0.2f, Ease.OutQuad);
        textAnswer.FadeTo(0, 0.5f);
        mark.SetActive(true);
    }
}

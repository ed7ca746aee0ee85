using PivranBase.Observer;

namespace Pivran.Game.BuildTheBridge;

/// <summary>A bubble with one phonic in it.</summary>
public sealed class BubbleManager : AnswerButton
{
    [Scene] Text label;
    [Scene] BubbleAnimation bubbleAnimation;

    public string Text { get => label.Value; set => label.Value = value; }

    public void Appear()
    {
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(true);
        ScaleTo(1, 0.25f, Ease.OutBack);
    }

    /// <summary>Pulses until its scale is next changed.</summary>
    public void ScaleGuilding()
    {
        if (!IsPulsing) Pulse(1.5f, 0.5f);
    }

    /// <summary>Shows a sad face in place of the phonic.</summary>
    public Task ChosenInCorrect(CancellationToken cancel)
    {
        label.Owner.SetActive(false);
        return bubbleAnimation.ChooseWrong(cancel);
    }

    public void ResetChossen()
    {
        label.Owner.SetActive(true);
        bubbleAnimation.ResetChoose();
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new BubbleChannel(this));
}

using PivranBase.Observer;

namespace Pivran.Game.FruitJumpRope;

/// <summary>One of the five buttons that show the word. Its face sinks under the finger.</summary>
public sealed class ButtonAnswerController : AnswerButton, IPressHandler, IReleaseHandler
{
    const float Seconds = 0.3f;

    [Scene] Text textAnswer;
    [Scene] Image glow;
    [Scene] CanvasGroup layer1, layer2;
    [Scene] SceneObject pointTop, pointDown;
    [Scene] Color colorBlue, colorOriginal;

    public void SetUpButton(string text)
    {
        MoveFace(pointTop);
        Owner.Scale = Vector2.Zero;
        Owner.SetActive(false);
        textAnswer.Value = text;
        textAnswer.Color = colorOriginal;
        layer1.Alpha = layer2.Alpha = 1;
        glow.Alpha = 0;
        IsCorrect = true;
    }

    public async Task ScaleButton(CancellationToken cancel)
    {
        Owner.SetActive(true);
        await ScaleTo(1, Seconds, Ease.OutElastic).Await(cancel);
        IsOpen = true;
    }

    public void SetStateTrue()
    {
        textAnswer.Color = colorBlue;
        glow.Alpha = 1;
        layer1.FadeTo(0, Seconds);
        layer2.FadeTo(0, Seconds);
    }

    public Tween FadeOutText()
    {
        glow.FadeTo(0, Seconds);
        return textAnswer.FadeTo(0, Seconds);
    }

    public void OnPress(PointerEvent pointer)
    {
        if (IsOpen) MoveFace(pointDown);
    }

    public void OnRelease(PointerEvent pointer)
    {
        if (IsOpen) MoveFace(pointTop);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));

    void MoveFace(SceneObject point) => textAnswer.Owner.LocalPosition = layer1.Owner.LocalPosition = point.LocalPosition;
}

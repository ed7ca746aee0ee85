using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

/// <summary>A word, on a button that grows with it.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30, MOVE_DOWN = 20, MAX_WIDTH_ANSWER = 800, SCALE_FACTOR = 1.2f;
    const int SHAKE_VIBRATO = 10;
    const float PressSeconds = 0.1f, Margins = 100;

    [Scene] Text dataWord;
    [Scene] Image foreGround, mainUI;

    Color originalColorForeGround, originalColorMainUI;
    float minSizeAnswer;

    public AudioClip? AudioWord { get; private set; }

    public void InitData(string? text, AudioClip? audio, bool isCorrect)
    {
        dataWord.Value = text ?? "";
        AudioWord = audio;
        IsCorrect = isCorrect;
        Owner.Width = MAX_WIDTH_ANSWER;
        Owner.Width = Math.Clamp(dataWord.PreferredWidth + Margins, minSizeAnswer, MAX_WIDTH_ANSWER);
    }

    public void SetColorButton(Color front, Color body)
    {
        foreGround.Color = front;
        mainUI.Color = body;
    }

    public void ResetColorButton() => SetColorButton(originalColorForeGround, originalColorMainUI);

    public void StartLoopScale(float seconds)
    {
        if (!IsPulsing) Pulse(SCALE_FACTOR, seconds);
    }

    public void StopLoopScale() => ScaleTo(1, seconds: 0);

    public Tween Shake() => Owner.Shake(SHAKE_DURATION, new Vector2(SHAKE_STRENGTH, 0), SHAKE_VIBRATO, 0, fadeOut: false);

    protected override void OnWake()
    {
        base.OnWake();
        originalColorForeGround = foreGround.Color;
        originalColorMainUI = mainUI.Color;
        minSizeAnswer = Owner.Width;
    }

    protected override void OnClick()
    {
        ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.Answer, this));
        mainUI.Owner.AnchoredPosition = new(0, -MOVE_DOWN);
        Tweens.After(PressSeconds, () => mainUI.Owner.AnchoredPosition = Vector2.Zero).For(Owner);
    }
}

using PivranBase.Observer;

namespace Pivran.Game.CatPuzzle;

/// <summary>A word card. A tap makes it speak; carried, it grows and hangs straight.</summary>
public sealed class ButtonAnswerController : DragPiece
{
    public const float CarriedScale = 1.3f;
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    [Scene] Text textButton;

    float homeRotation;

    /// <summary>Its word has been spoken to the end.</summary>
    bool finishAudio = true;

    Tween? scaling;

    [Scene] public Image ImageItem { get; set; }

    public string Text => textButton.Value;

    public int IdItem { get; private set; }

    public AudioClip? AudioItem { get; private set; }

    /// <summary>Which of the looks the card has.</summary>
    public int TypeTag { get; set; }

    public void InitButton(string text, AudioClip? audio, int id)
    {
        textButton.Value = text;
        AudioItem = audio;
        IdItem = id;
    }

    /// <summary>Makes the slot its home, and waits there without size.</summary>
    public void SetScaleOriginal(SceneObject slot)
    {
        Owner.SetActive(true);
        Owner.Position = Home = slot.Position;
        Owner.Rotation = homeRotation = slot.Rotation;
        Owner.Scale = Vector2.Zero;
        IsChosen = false;
    }

    public Tween ScaleTarget(float time) => ScaleTo(1, time, Ease.OutCubic);

    public Tween ScaleOrg(float time) => ScaleTo(0, time, Ease.OutCubic);

    public void ResetPosition()
    {
        ScaleTo(1, 0.1f, Ease.InBack);
        JumpHome();
        Owner.Rotation = homeRotation;
    }

    public Tween Shake()
    {
        IsChosen = true;
        return Owner.ShakeSideways(SHAKE_DURATION, SHAKE_STRENGTH);
    }

    protected override void OnCarry()
    {
        Owner.Rotation = 0;
        ScaleTo(CarriedScale, 0.15f, Ease.OutBack);
        Report(AnswerChannel.Type.DragStart);
    }

    protected override void OnDrop()
    {
        if (WasCarried) ScaleTo(1, 0.15f, Ease.InBack);
        else Speak();
        Report(WasCarried ? AnswerChannel.Type.DragEnd : AnswerChannel.Type.Click);
    }

    void Speak()
    {
        if (!finishAudio) return;
        finishAudio = false;
        ObserverManager.TriggerEvent(
            new SoundChannel(SoundChannel.PLAY_SOUND_NEW_OBJECT, AudioItem, () => finishAudio = true));
    }

    void Report(AnswerChannel.Type type) => ObserverManager.TriggerEvent(new AnswerChannel(type, this));

    Tween ScaleTo(float scale, float time, Ease ease)
    {
        scaling?.Kill();
        return scaling = Owner.ScaleTo(scale, time).Eased(ease);
    }
}

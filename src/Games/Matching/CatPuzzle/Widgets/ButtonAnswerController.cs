using PivranBase.Observer;

namespace Pivran.Game.CatPuzzle;

/// <summary>A word card. A tap makes it speak; carried, it grows and hangs straight.</summary>
public sealed class ButtonAnswerController : DragPiece
{
    public const float CarriedScale = 1.3f;
    const float SHAKE_DURATION = 0.3f, SHAKE_STRENGTH = 30;

    [Scene] Image imageItem;
    [Scene] Text textButton;

    float homeRotation;
    bool isSpeaking;
    Tween? scaling;

    public Word Word { get; private set; }

    public int TypeTag { get; private set; }

    public Sprite? Picture => imageItem.Sprite;

    public void InitButton(Word word, SceneObject slot, int typeTag, Sprite look)
    {
        Owner.SetActive(true);
        Word = word;
        TypeTag = typeTag;
        imageItem.Sprite = look;
        textButton.Value = word.TextWord;
        Owner.Position = Home = slot.Position;
        Owner.Rotation = homeRotation = slot.Rotation;
        Owner.Scale = Vector2.Zero;
        IsChosen = false;
    }

    public Tween ScaleTarget(float scale, float time, Ease ease = Ease.OutCubic)
    {
        scaling?.Kill();
        return scaling = Owner.ScaleTo(scale, time).Eased(ease);
    }

    public void ResetPosition()
    {
        ScaleTarget(1, 0.1f, Ease.InBack);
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
        ScaleTarget(CarriedScale, 0.15f, Ease.OutBack);
        Report(AnswerChannel.Type.DragStart);
    }

    protected override void OnDrop()
    {
        if (WasCarried) ScaleTarget(1, 0.15f, Ease.InBack);
        else Speak();
        Report(WasCarried ? AnswerChannel.Type.DragEnd : AnswerChannel.Type.Click);
    }

    void Speak()
    {
        if (isSpeaking) return;
        isSpeaking = true;
        ObserverManager.TriggerEvent(
            new SoundChannel(SoundChannel.PLAY_SOUND_NEW_OBJECT, Word.AudioWord, () => isSpeaking = false));
    }

    void Report(AnswerChannel.Type type) => ObserverManager.TriggerEvent(new AnswerChannel(type, this));
}

using PivranBase.Observer;

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>One sound in its flame.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    const string NAMEANIM = "loop";

    [Scene] SkeletonGraphic animFire;
    [Scene] Color ColorBlue, ColorRed, ColorOriginal;

    [Scene] public Text TextAnswer { get; set; }

    public AudioClip? AudioPhonic { get; private set; }

    public void SetAnswer(ButtonAnswer sound)
    {
        SetTextAnswer(sound.TextAnswer);
        IsCorrect = sound.IsCorrect;
        AudioPhonic = sound.AudioAnswer;
    }

    public void SetTextAnswer(string text) => TextAnswer.Value = text;

    public void ChangeColorTextCorrect() => TextAnswer.Color = ColorBlue;

    public void ChangeColorTextWrong() => TextAnswer.Color = ColorRed;

    public void ChangeColorTextOriginal() => TextAnswer.Color = ColorOriginal;

    public void StartAnimFire() => animFire.Play(NAMEANIM, loop: true);

    public void AnimCorrect()
    {
        ChangeColorTextCorrect();
        animFire.Owner.SetActive(false);
    }

    public void ResetStateButton()
    {
        IsChosen = false;
        animFire.Owner.SetActive(true);
        ChangeColorTextOriginal();
    }

    public Vector2 GetPosition() => Owner.Position;

    public Tween MoveToFaceZur(Vector2 face, float seconds) => Owner.MoveTo(face, seconds);

    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonAnswerChannel(this));
}

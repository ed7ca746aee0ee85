using PivranBase.Observer;

namespace Pivran.Game.MultipleChoiceQuestion;

public enum AnswerLook { Plain, Spoken, Right, Wrong }

/// <summary>One of the sentences among which the child chooses.</summary>
public sealed class AnswerController : AnswerButton
{
    [Scene] SceneObject leftNeoFirework, rightNeoFirework;

    /// <summary>Of the card, one for each look. The pure green letters of a right answer need a dark one.</summary>
    [Scene] Color[] cardColors;

    Vector2 originalPosition;

    [Scene] public Text Label { get; set; }

    public AudioClip? AudioClip { get; private set; }

    public void SetData(Answer answer)
    {
        Label.Value = answer.Sentence.Text;
        AudioClip = answer.Sentence.AudioClip;
        IsCorrect = answer.IsRight;
        SetColor(AnswerLook.Plain);
    }

    public void SetColor(AnswerLook look)
    {
        IsChosen = look != AnswerLook.Plain;
        Owner.Require<Panel>().Color = cardColors[(int)look];
        Label.Color = look switch
        {
            AnswerLook.Spoken => Color.FromBytes(0, 0, 255),
            AnswerLook.Right => Color.FromBytes(0, 255, 0),
            AnswerLook.Wrong => Color.FromBytes(255, 0, 0),
            _ => Color.FromBytes(0, 0, 0),
        };
    }

    /// <summary>Whether it can be tapped while the answers are open.</summary>
    public void SetInteracable(bool isOn) => Owner.Require<Button>().Interactable = isOn;

    /// <summary>Makes where it is the place to which it returns after a shake.</summary>
    public void SetOriginalPos() => originalPosition = Owner.Position;

    public Tween PopIn(float duration) => ScaleTo(1, duration, Ease.OutBack);

    public Tween PopOut(float duration) => ScaleTo(0, duration);

    /// <summary>From side to side, and then back to its place. Any other movement of it ends.</summary>
    public Tween Shake(float duration, float strength)
    {
        Owner.KillTweens();
        return Owner.Shake(duration, new Vector2(strength, 0)).OnComplete(() => Owner.Position = originalPosition);
    }

    public (Vector2 Left, Vector2 Right) GetPositionFirework() => (leftNeoFirework.Position, rightNeoFirework.Position);

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(this));
}

using PivranBase.Observer;

namespace Pivran.Game.MultipleChoiceQuestion;

public enum AnswerLook { Plain, Spoken, Right, Wrong }

/// <summary>One of the sentences among which the child chooses.</summary>
public sealed class AnswerController : AnswerButton
{
    /// <summary>Pure green letters can be read only with a dark edge.</summary>
    const float RightOutline = 6;

    [Scene] Text label;

    /// <summary>Of the card, one for each look.</summary>
    [Scene] Color[] cardColors;

    Tween? shake;

    [Scene] public SceneObject LeftNeoFirework { get; set; }

    [Scene] public SceneObject RightNeoFirework { get; set; }

    public AudioClip? AudioClip { get; private set; }

    public void SetData(Answer answer)
    {
        label.Value = answer.Sentence.Text;
        AudioClip = answer.Sentence.AudioClip;
        IsCorrect = answer.IsRight;
        Owner.Scale = Vector2.Zero;
        Show(AnswerLook.Plain);
    }

    public void Show(AnswerLook look)
    {
        IsChosen = look != AnswerLook.Plain;
        Owner.Require<Panel>().Color = cardColors[(int)look];
        label.OutlineWidth = look == AnswerLook.Right ? RightOutline : 0;
        label.Color = look switch
        {
            AnswerLook.Spoken => Color.FromBytes(0, 0, 255),
            AnswerLook.Right => Color.FromBytes(0, 255, 0),
            AnswerLook.Wrong => Color.FromBytes(255, 0, 0),
            _ => Color.FromBytes(0, 0, 0),
        };
    }

    public void PopIn(float duration) => ScaleTo(1, duration, Ease.OutBack);

    /// <summary>Red and shaking; it cannot be chosen again before that is over.</summary>
    public void Refuse(float duration, float strength)
    {
        Show(AnswerLook.Wrong);
        var place = Owner.LocalPosition;
        shake = Owner.Shake(duration, new Vector2(strength, 0)).OnComplete(() =>
        {
            Owner.LocalPosition = place;
            Show(AnswerLook.Plain);
        });
    }

    protected override void OnClick()
    {
        if (shake is not { IsActive: true }) ObserverManager.TriggerEvent(new AnswerChannel(this));
    }
}

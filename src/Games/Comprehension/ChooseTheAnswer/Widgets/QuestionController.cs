using PivranBase.Observer;

namespace Pivran.Game.MultipleChoiceQuestion;

/// <summary>The question, which comes down from above the screen. A tap says it again.</summary>
public sealed class QuestionController : GameButton
{
    [Scene] Text label;
    [Scene] SceneObject pointCenter, positionOutScene;

    float originalYPosition;

    public AudioClip? AudioClip { get; private set; }

    public void SetData(Sentence question)
    {
        label.Value = question.Text;
        AudioClip = question.AudioClip;
        Owner.AnchoredPosition = positionOutScene.AnchoredPosition;
    }

    public void MoveIn(float duration) => Owner.MoveAnchoredYTo(originalYPosition, duration).Eased(Ease.OutCubic);

    public Tween MoveOut(float duration) =>
        Owner.MoveAnchoredYTo(positionOutScene.AnchoredPosition.Y, duration).Eased(Ease.OutCubic);

    public void MoveToCenter(float duration) => Owner.MoveTo(pointCenter.Position, duration);

    protected override void OnWake()
    {
        base.OnWake();
        originalYPosition = Owner.AnchoredPosition.Y;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new QuestionChannel(AudioClip));
}

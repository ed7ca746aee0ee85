using PivranBase.Observer;

namespace Pivran.Game.StoryElement;

/// <summary>A picture card. Its face sinks onto its base while it is pressed.</summary>
public sealed class ButtonAnswerController : DragPiece
{
    const float MoveDistance = 14;

    [Scene] PictureFrame imageAnswer;
    [Scene] SceneObject imageFrouground;

    Vector2 originalPosition;

    public ConfigAnswer Answer { get; private set; }

    /// <summary>It has been placed on its slot.</summary>
    public bool IsDragged { get; set; }

    public void SetAnswer(ConfigAnswer answer)
    {
        Answer = answer;
        imageAnswer.Sprite = answer.ImageAnswer;
    }

    public void HandelClick(bool isDown) =>
        imageFrouground.AnchoredPosition = originalPosition - new Vector2(0, isDown ? MoveDistance : 0);

    protected override void OnStart() => originalPosition = imageFrouground.AnchoredPosition;

    protected override void OnPickUp() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.PointerDown, this));

    protected override void OnCarry() => SoundCommand.Play(SoundChannel.STOP_SOUND, null);

    protected override void OnDrop() => ObserverManager.TriggerEvent(new AnswerChanel(AnswerChanel.Type.PointerUp, this));
}

using PivranBase.Observer;

namespace Pivran.Game.VADiz;

/// <summary>A picture to choose. It waits below the screen.</summary>
public sealed class ButtonAnswerController : AnswerButton
{
    [Scene] Image answer;

    Vector2 originPos;

    public void SetAnswer(Answer offered)
    {
        answer.Sprite = offered.ImageAnswer;
        IsCorrect = offered.IsCorrect;
    }

    public void ResetPositionToOriginPos()
    {
        Owner.LocalPosition = originPos;
        IsCorrect = IsChosen = false;
    }

    protected override void OnWake()
    {
        base.OnWake();
        originPos = Owner.LocalPosition;
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Answer, this));
}

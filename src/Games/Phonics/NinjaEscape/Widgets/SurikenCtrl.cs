using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

/// <summary>A throwing star with a phonic on it. The scene puts it at its place in the row.</summary>
public sealed class SurikenCtrl : AnswerButton
{
    const float TIME_MOVE = 0.5f;

    [Scene] Text txt;

    /// <summary>Where it waits, off the screen.</summary>
    [Scene] SceneObject posStart;

    Vector2 posEnd;
    Tween? tweenMove;

    /// <summary>Makes the star ready for a new row. It may still be visible, or shaking, from the row before.</summary>
    public void InitBtn(string text, bool isCorrect)
    {
        PutAt(Owner.LocalPosition, Color.White);
        txt.Value = text;
        IsCorrect = isCorrect;
        IsOpen = false;
    }

    /// <summary>Flies in, and takes taps once it has arrived.</summary>
    public void AppearSuriken()
    {
        Owner.SetActive(true);
        tweenMove = Owner.MoveLocalTo(posEnd, TIME_MOVE).Eased(Ease.OutCubic).OnComplete(() => IsOpen = true);
    }

    public void SetPosStart()
    {
        PutAt(posStart.LocalPosition, Color.White);
        IsOpen = false;
        Owner.SetActive(false);
    }

    protected override void OnStart()
    {
        posEnd = Owner.LocalPosition;
        SetPosStart();
    }

    protected override void OnClick()
    {
        ObserverManager.TriggerEvent(new EventAnswerChannel(IsCorrect ? StatusAnswer.Correct : StatusAnswer.Wrong, this));
        if (IsCorrect) return;
        PutAt(posEnd, new(1, 0, 0));
        tweenMove = Owner.PunchPosition(new(170, 0), 0.7f, vibrato: 7).Eased(Ease.InOutFlash)
            .OnComplete(() => txt.Color = Color.White);
    }

    void PutAt(Vector2 place, Color label)
    {
        tweenMove?.Kill();
        Owner.LocalPosition = place;
        txt.Color = label;
    }
}

using PivranBase.Observer;

namespace Pivran.Game.WhatHappenNext;

/// <summary>A card with one ending. It shrinks a little under the finger.</summary>
public sealed class ButtonAnswerController : DragPiece
{
    const float PressedScale = 0.75f, PressSeconds = 0.1f;

    [Scene] EndingFace answer;

    Tween? scaling;

    public AudioClip? AudioAnswer { get; private set; }

    public void SetupData(Answer ending)
    {
        answer.Show(ending);
        IsCorrect = ending.IsCorrect;
        AudioAnswer = ending.AudioAnswer;
    }

    public Tween Popup(float scale, float seconds)
    {
        scaling?.Kill();
        return scaling = Owner.ScaleTo(scale, seconds).Eased(Ease.Linear);
    }

    protected override void OnPickUp() => Report(AnswerChannel.Type.PointerDown, PressedScale);

    protected override void OnDrop() => Report(AnswerChannel.Type.PointerUp, scale: 1);

    void Report(AnswerChannel.Type touch, float scale)
    {
        Popup(scale, PressSeconds);
        ObserverManager.TriggerEvent(new AnswerChannel(touch, this));
    }
}

using PivranBase.Observer;

namespace Pivran.Game.SnailBlast;

/// <summary>Reports the taps that miss the button.</summary>
public sealed class BackgroundTaps : Component, IPressHandler
{
    public void OnPress(PointerEvent pointer) => ObserverManager.TriggerEvent(new AnswerChannel(AnswerStatus.None));
}

using PivranBase.Observer;

namespace Pivran.Game.VARirerad;

public sealed class SpeakerController : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.Speaker, this));
}

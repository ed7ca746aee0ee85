using PivranBase.Observer;

namespace Pivran.Game.LetMakeFirework;

public sealed class ButtonSpeakerController : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

using PivranBase.Observer;

namespace Pivran.Game.LeapingFrog;

public sealed class LoudSpeakerController : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new ButtonLoudChannel(this));
}

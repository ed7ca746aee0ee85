using PivranBase.Observer;

namespace Pivran.Game.NinjaEscape;

public sealed class BtnSpeakCtrl : GameButton
{
    protected override void OnClick() => ObserverManager.TriggerEvent(new EventAudioChannel(EventAudio.Tap_on));
}

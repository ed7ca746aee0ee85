using PivranBase.Observer;

namespace Pivran.Game.BuildingDemolition;

public sealed class ButtonSpeakerController : GameButton
{
    public AudioClip? AudioQuestion { get; set; }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Status.Speaker, this));
}

using PivranBase.Observer;

namespace Pivran.Game.VADiz;

/// <summary>Always takes a tap; what it says is up to the state.</summary>
public sealed class ButtonSpeakerController : GameButton
{
    /// <summary>The turn's word.</summary>
    public AudioClip? AudioQuestion { get; set; }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

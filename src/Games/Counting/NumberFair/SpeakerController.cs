using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>The button that repeats the question.</summary>
public sealed class SpeakerController : GameButton
{
    [Scene] AudioClip audioQuestion;

    public AudioClip GetAudioQuestion() => audioQuestion;

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

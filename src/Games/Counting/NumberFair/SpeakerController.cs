using PivranBase.Observer;

namespace Pivran.Game.ZorezudOvozove;

/// <summary>The button that repeats the question.</summary>
[Requires(typeof(Button))]
public sealed class SpeakerController : Component
{
    [Scene] AudioClip audioQuestion;

    public AudioClip GetAudioQuestion() => audioQuestion;

    public void SetRaycast(bool isActive) => Owner.Require<Image>().TakesTouches = isActive;

    protected override void OnWake() => Owner.Require<Button>().Clicked += OnClick;

    void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

using PivranBase.Observer;

namespace Pivran.Game.RadoriruZeder;

/// <summary>Asks the question: the call, and then the word.</summary>
public sealed class ButtonSpeakerController : GameButton
{
    [Scene] AudioClip audioCTA;

    readonly SpokenPrompt prompt = new();

    public AudioClip? AudioWord { get; set; }

    public bool IsAsking => prompt.IsPlaying;

    public Task PlayAudioCTA(CancellationToken cancel) => prompt.Say([audioCTA, AudioWord], cancel);

    public void CutAudioCTA() => prompt.Cut();

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

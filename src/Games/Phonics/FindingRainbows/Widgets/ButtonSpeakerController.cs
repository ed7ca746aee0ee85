using PivranBase.Observer;

namespace Pivran.Game.FindingRainbows;

/// <summary>Asks the question again.</summary>
public sealed class ButtonSpeakerController : GameButton
{
    readonly SpokenPrompt prompt = new();

    [Scene] AudioClip audioQuestion;

    AudioClip? wordNormal;

    public bool IsAsking => prompt.IsPlaying;

    public void SetAudioWord(AudioClip? word) => wordNormal = word;

    /// <summary>The question and then the word, unless they are being said already.</summary>
    public Task PlayAudioCTA(CancellationToken cancel) => prompt.Say([audioQuestion, wordNormal], cancel);

    public void Silence() => prompt.Cut();

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

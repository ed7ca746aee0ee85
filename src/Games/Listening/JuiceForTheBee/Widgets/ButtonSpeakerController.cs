using Pivran.Game.Helper;
using PivranBase.Observer;

namespace Pivran.Game.RidozAzo;

public sealed class ButtonSpeakerController : GameButton
{
    public AudioClip? AudioAnswer { get; set; }

    /// <summary>Closes the button and says the word. The caller opens it again.</summary>
    public Task Say(CancellationToken cancel)
    {
        IsOpen = false;
        return PlayAudioHelper.PlayAudio(AudioAnswer, cancel);
    }

    protected override void OnClick() => ObserverManager.TriggerEvent(new AnswerChannel(AnswerChannel.Type.Speaker, this));
}

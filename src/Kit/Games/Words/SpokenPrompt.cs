using Pivran.Game.Helper;
using PivranBase.Observer;

/// <summary>A question of several clips, such as a call and its word, on the shared source. An answer can cut it short, as any other voice does.</summary>
public sealed class SpokenPrompt
{
    readonly Interruptible speaking = new();

    public bool IsPlaying => speaking.IsRunning;

    /// <summary>Does nothing while it is still being said. Being cut ends it quietly; the token cancels as usual.</summary>
    public Task Say(IReadOnlyList<AudioClip?> clips, CancellationToken cancel) => speaking.Run(
        own => PlayAudioHelper.Say(clips, own, isShareAudioSource: true), cancel);

    /// <summary>Silences the shared source and drops the clips that were still to come.</summary>
    public void Cut()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        speaking.Stop();
    }
}

using Pivran.Game.Helper;
using PivranBase.Observer;

/// <summary>A question of several clips, such as a call and its word, on the shared source. An answer can cut it short.</summary>
public sealed class SpokenPrompt
{
    CancellationTokenSource? speaking;

    public bool IsPlaying => speaking is { IsCancellationRequested: false };

    /// <summary>Does nothing while it is still being said. Being cut ends it quietly; the token cancels as usual.</summary>
    public async Task Say(IReadOnlyList<AudioClip?> clips, CancellationToken cancel)
    {
        if (IsPlaying) return;
        using var own = speaking = CancellationTokenSource.CreateLinkedTokenSource(cancel);
        try
        {
            foreach (var clip in clips) await PlayAudioHelper.PlayAudio(clip, own.Token, isShareAudioSource: true);
        }
        catch (OperationCanceledException) when (!cancel.IsCancellationRequested)
        {
            // It was cut.
        }
        finally
        {
            if (speaking == own) speaking = null;
        }
    }

    /// <summary>Silences the shared source and drops the clips that were still to come.</summary>
    public void Cut()
    {
        ObserverManager.TriggerEvent(new SoundChannel(SoundChannel.STOP_SOUND));
        speaking?.Cancel();
    }
}

namespace Pivran.XQ5.BERV01FeedTheShark;

/// <summary>The water answers every touch with a few bubbles, whatever else the touch does.</summary>
public sealed class TouchBubbles : Component
{
    const float Volume = 0.45f;

    /// <summary>Used in turn, so that the bubbles of the last touches can still rise.</summary>
    [Scene] ParticleEffect[] puffs;

    [Scene] AudioClip sound;

    int next;

    protected override void OnFrame()
    {
        if (!Input.PrimaryWentDown) return;
        var puff = puffs[next++ % puffs.Length];
        puff.Stop(clear: true);
        puff.Owner.Position = Screen.ToWorld(Input.Position);
        puff.Play();
        SoundCommand.Play(SoundChannel.PLAY_SOUND_NEW_OBJECT, sound, Volume);
    }
}

using Pivran.Game.Helper;

/// <summary>Scenery that answers a touch and decides nothing: a thing wobbles, a character acts, a backdrop sparkles.</summary>
public sealed class Ticklish : Component, IPressHandler
{
    const float WobbleSeconds = 0.4f;

    [Scene] AudioClip? sound;

    /// <summary>By how much of its size it swells.</summary>
    [Scene] float wobble;

    /// <summary>Who plays <see cref="movement"/> and then rests again.</summary>
    [Scene] SkeletonGraphic? actor;

    [Scene] string movement = "tap1";

    /// <summary>Played under the finger.</summary>
    [Scene] ParticleEffect? sparkles;

    Tween? wobbling;

    public void OnPress(PointerEvent pointer)
    {
        if (sound != null) PlayAudioHelper.PlayAudio(sound);
        if (wobble != 0 && wobbling is not { IsActive: true }) wobbling = Owner.PunchScale(wobble, WobbleSeconds, 3, 0.5f);

        actor?.Act(movement);

        sparkles?.Stop(clear: true);
        sparkles?.Owner.Position = pointer.WorldPosition;
        sparkles?.Play();
    }
}

using Pivran.Game.Helper;

namespace Pivran.Tools.Widgets;

/// <summary>Wobbles whenever a shape bumps into its own.</summary>
public sealed class WobblingBalloon : Component, IContactHandler
{
    [Scene] AudioClip sound;

    public void OnContact(Shape other)
    {
        if (Tweens.IsTweening(Owner)) return;
        Owner.PunchScale(0.25f, 0.5f, vibrato: 6);
        PlayAudioHelper.PlayAudio(sound);
    }
}

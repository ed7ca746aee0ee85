using Pivran.Game.Helper;

namespace Pivran.Game.DivozUdiVovedi;

/// <summary>Zur, who strolls past the easel before each letter.</summary>
public sealed class AnimIntroController : Component
{
    [Scene] SkeletonGraphic animZur;
    [Scene] AnimationReference intro;

    public async Task StartAnim(SoundData sounds, CancellationToken cancel)
    {
        Owner.SetActive(true);
        animZur.Play(intro)!.Event += (_, cue) =>
        {
            if (cue.Name == "Foot step 01A") PlayAudioHelper.PlayAudio(sounds.FoodStep01A);
            if (cue.Name == "Foot step 01B") PlayAudioHelper.PlayAudio(sounds.FoodStep01B);
        };
        await Wait.Seconds(animZur.DurationOf(intro), cancel);
        Owner.SetActive(false);
    }
}

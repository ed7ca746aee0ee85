using Pivran.Game.Helper;

namespace Pivran.PivranGo.BERS01BrickLayer;

/// <summary>The closing film: beyond the mountain, the friends stand on a wall by a lake, and a fish leaps for them.</summary>
public sealed class BERS01Ending : Component
{
    const string Film = "animation Outro";
    const float CurtainSeconds = 2, FlightSeconds = 2, MountainZoom = 3;

    /// <summary>How far the mountain sinks, in world units.</summary>
    const float MountainDescent = 20;

    [Scene] SkeletonGraphic skeleton, skeletonBG;
    [Scene] SceneObject container, mountainFirst, mountainMain;
    [Scene] Image fadeImage;

    /// <summary>What stands behind the mountain, and is there once the flight over it begins.</summary>
    [Scene] List<SceneObject> tweens;

    [Scene] AudioClip groupWow, fishJump, fishWater;
    [Scene] float waitPlayAudioFishWater = 1.55f, waitPlayAudioFishJump = 1.45f, waitPlayAudioGroupWow = 1;

    public async Task Play()
    {
        Owner.SetActive(true);
        await fadeImage.FadeTo(1, CurtainSeconds).From(0).Eased(Ease.InCubic).Await(DestroyToken);
        container.SetActive(true);
        skeleton.Play(Film);
        skeletonBG.Play(Film);
        fadeImage.FadeTo(0, 1);
        await Wait.Seconds(2, DestroyToken);

        foreach (var thing in tweens.Prepend(mountainFirst)) thing.ScaleTo(1, 0.05f);
        mountainMain.ScaleTo(MountainZoom, FlightSeconds);
        mountainMain.MoveYTo(mountainMain.Position.Y - MountainDescent, FlightSeconds);
        await Wait.Seconds(waitPlayAudioFishWater, DestroyToken);
        PlayAudioHelper.PlayAudio(fishWater);
        await Wait.Seconds(waitPlayAudioFishJump, DestroyToken);
        PlayAudioHelper.PlayAudio(fishJump);
        await Wait.Seconds(waitPlayAudioGroupWow, DestroyToken);
        PlayAudioHelper.PlayAudio(groupWow);
    }
}

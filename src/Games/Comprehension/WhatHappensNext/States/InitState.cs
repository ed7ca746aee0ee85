/*
 * Plays the opening in order: music, a pause, the television fading in, the game's name, and then
 * the guidance while the scene settles. The awaited steps take the visit token, so they can be
 * broken off when the visit ends. InitFinish is raised last.
 */
using Pivran.Game.Helper;

namespace Pivran.Game.WhatHappenNext;

public sealed record InitStateDependency(
    TelevisionController TelevisionController, BackgroundController BackgroundController, SceneObject PointTelevision,
    InitConfig InitConfig);

/// <summary>The television shows the game's name, and then moves back onto the station's roof.</summary>
public sealed class InitState : GameState<InitStateDependency>
{
    const float SettledScale = 0.46f;

    protected override async Task Visit(CancellationToken visit)
    {
        var config = Scene.InitConfig;
        SoundCommand.Play(SoundChannel.PLAY_MUSIC, config.AudioBackground, loop: true);
        await Wait.Milliseconds(2 * config.Delay500, visit);
        await Scene.TelevisionController.Fade(1, seconds: 1).Await(visit);
        await PlayAudioHelper.PlayAudio(config.AudioLogoGame, visit, isShareAudioSource: true);
        await Wait.Milliseconds(2 * config.Delay500, visit);

        // These three movements are not awaited and run together under the guidance. Only that
        // clip holds back InitFinish, so it should last at least their one second.
        Scene.TelevisionController.Scale(SettledScale, seconds: 1);
        Scene.TelevisionController.Move(Scene.PointTelevision.AnchoredPosition, seconds: 1);
        Scene.BackgroundController.Scale(1, seconds: 1);
        await PlayAudioHelper.PlayAudio(config.AudioGuiding, visit, isShareAudioSource: true);
        Raise(new StateChannel(StateName.Status.InitFinish));
    }
}

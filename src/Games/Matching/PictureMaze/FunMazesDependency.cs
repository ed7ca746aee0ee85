/*
 * Hands each state of the maze the scene objects, clips and settings it works with. A state asks
 * for its record type through GetStateData, and Serve gets one factory for each such record. Clips
 * and settings come out of gameConfig, the controllers straight from the fields, so several states
 * act on the same board.
 */
using PivranBase.Guiding;

namespace Pivran.Game.FunMazes;

public sealed class FunMazesDependency : Dependency
{
    [Scene] BoardGameController boardGameController;
    [Scene] BoxController boxController;
    [Scene] SceneObject neoStartAnchorBox;
    [Scene] EffectImageFadeController arrowEffectFade, snowmanEffectFade;
    [Scene] FunMazesConfig gameConfig;
    [Scene] FireworkSystemController fireworkSystemController;
    [Scene] GuidingController guidingController;

    AudioConfig Audio => gameConfig.Audio;

    /// <summary>
    /// Both fades have one type and go in by position, so swapping them would still compile. The
    /// named clips must keep their positions wherever an unnamed argument follows.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            boardGameController, boxController, neoStartAnchorBox, arrowEffectFade, snowmanEffectFade, gameConfig.InitConfig,
            gameConfig.TargetPathLength),
        () => new IntroDependency(
            boardGameController, boxController, arrowEffectFade, snowmanEffectFade,
            BackgroundAudioClip: Audio.BackGroundAudioClip, SlideAudioClip: Audio.SfxSlideAudioClip, gameConfig.IntroConfig),
        () => new GamePlayDependency(
            RightAudioClip: Audio.SfxRightAudioClip, WrongAudioClip: Audio.SfxWrongAudioClip, fireworkSystemController,
            boardGameController, guidingController, gameConfig.GamePlayConfig),
        () => new FinishTurnDependency(
            RightAudioClip: Audio.SfxRightAudioClip, boardGameController, fireworkSystemController, gameConfig.FinishTurnConfig),
        () => new EndGameDependency());
}

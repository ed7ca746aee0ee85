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

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(
            boardGameController, boxController, neoStartAnchorBox, arrowEffectFade, snowmanEffectFade, gameConfig.InitConfig,
            gameConfig.TargetPathLength),
        () => new IntroDependency(
            boardGameController, boxController, arrowEffectFade, snowmanEffectFade, gameConfig.Audio, gameConfig.IntroConfig),
        () => new GamePlayDependency(
            gameConfig.Audio, fireworkSystemController, boardGameController, guidingController, gameConfig.GamePlayConfig),
        () => new FinishTurnDependency(
            gameConfig.Audio.SfxRightAudioClip, boardGameController, fireworkSystemController, gameConfig.FinishTurnConfig),
        () => new EndGameDependency());
}

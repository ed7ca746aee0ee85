using PivranBase.Guiding;

namespace Pivran.Game.WordFactory;

public sealed class WordFactoryDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] Canvas canvasGamePlay;
    [Scene] LogoCtrl logoCtrl;
    [Scene] AreaDragCtrl areaDragCtrl;
    [Scene] DecorGearBgrCtrl decorGearBgrCtrl;
    [Scene] GuidingController guidingCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(canvasGamePlay),
        () => new IntroDependency(logoCtrl, dataConfig.Audio.SfxNameGame, dataConfig.Audio.AudioBackground, decorGearBgrCtrl),
        () => new GamePlayDependency(areaDragCtrl, decorGearBgrCtrl, guidingCtrl, dataConfig.Audio),
        () => new EndGameDependency());
}

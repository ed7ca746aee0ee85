using PivranBase.Guiding;

namespace Pivran.Game.FireFighter;

public sealed class FireFighterDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] MaskIntroCtrl maskIntroCtrl;
    [Scene] HouseCtrl houseCtrl;
    [Scene] CharacterCtrl characterCtrl;
    [Scene] GuidingController guidingCtrl;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(characterCtrl),
        () => new IntroStateDependency(dataConfig.Audio.SfxNameGame, maskIntroCtrl),
        () => new GamePlayStateDependency(dataConfig.Audio, houseCtrl, characterCtrl, maskIntroCtrl, guidingCtrl),
        () => new EndGameStateDependency());
}

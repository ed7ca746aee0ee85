using PivranBase.Guiding;

namespace Pivran.Game.FireFighter;

public sealed class FireFighterDependency : Dependency
{
    [Scene] DataConfig dataConfig;
    [Scene] MaskIntroCtrl maskIntroCtrl;
    [Scene] HouseCtrl houseCtrl;
    [Scene] CharacterCtrl characterCtrl;
    [Scene] GuidingController guidingCtrl;

    Audio Audio => dataConfig.Audio;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(characterCtrl),
        () => new IntroStateDependency(Audio.SfxNameGame, maskIntroCtrl),
        () => new GamePlayStateDependency(
            Audio.SfxCTA, Audio.SfxWaterSpray, Audio.BgrMusic, Audio.SfxFire, Audio.SfxStartWaterSpray, Audio.SfxEndWaterSpray,
            houseCtrl, characterCtrl, maskIntroCtrl, guidingCtrl),
        () => new EndGameStateDependency());
}

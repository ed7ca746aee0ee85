using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.ZerizOroRido;

public sealed class ZerizOroRidoDependency : Dependency
{
    [Scene] ConfigDataState configDataState;
    [Scene] GameNameController gameNameController;
    [Scene] AnimZurController animZurController;
    [Scene] Image transformBook;
    [Scene] List<ElementController> listElement;
    [Scene] List<ButtonSpeakerController> listButtonSpeaker;
    [Scene] FireworkController firework;
    [Scene] GuidingController guiding;
    [Scene] List<AnimTreeController> listAnimTree;

    AnimZurConfig Movements => configDataState.AnimZurConfig;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            configDataState.InitConfig, gameNameController, transformBook, animZurController, Movements),
        () => new IntroStateDependency(listElement, configDataState.IntroConfig, listButtonSpeaker),
        () => new GameplayStateDependency(
            Movements, animZurController, firework, configDataState.GamePlayConfig, listElement, listButtonSpeaker),
        () => new NextTurnStateDependency(
            listElement, configDataState.NextTurnConfig, Movements, animZurController, listAnimTree),
        () => new GuidingStateDependency(guiding, listElement),
        () => new EndGameStateDependency());
}

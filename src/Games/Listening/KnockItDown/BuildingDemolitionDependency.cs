using PivranBase.Guiding;

namespace Pivran.Game.BuildingDemolition;

public sealed class BuildingDemolitionDependency : Dependency
{
    [Scene] ListButtonAnswerController listButtonAnswerController;
    [Scene] BackBlackController backBlackController;
    [Scene] GameNameController gameNameController;
    [Scene] ZurSpineController zurSpineController;
    [Scene] ConfigState configState;
    [Scene] BuildingController buildingController;
    [Scene] ButtonSpeakerController buttonSpeakerController;
    [Scene] SceneObject pointZur;
    [Scene] RuinController ruinController;
    [Scene] DustSpineController dustSpineController;
    [Scene] GuidingController guidingController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            backBlackController, listButtonAnswerController, configState.InitConfig, buildingController),
        () => new IntroStateDependency(
            backBlackController, buildingController, configState.IntroConfig, gameNameController, zurSpineController, pointZur,
            listButtonAnswerController),
        () => new PreGamePlayDependency(buttonSpeakerController, configState.PreGameplayConfig, listButtonAnswerController),
        () => new GamePlayStateDependency(
            buttonSpeakerController, zurSpineController, configState.GameplayConfig, listButtonAnswerController),
        () => new NextTurnStateDependency(
            buildingController, ruinController, dustSpineController, zurSpineController, configState.NextTurnConfig,
            buttonSpeakerController),
        () => new GuidingStateDependency(guidingController, listButtonAnswerController));
}

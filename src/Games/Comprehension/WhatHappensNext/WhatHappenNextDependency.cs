using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.WhatHappenNext;

public sealed class WhatHappenNextDependency : Dependency
{
    [Scene] List<ButtonAnswerController> listButtonAnswer;
    [Scene] BackgroundController backgroundController;
    [Scene] TrainController trainController;
    [Scene] TelevisionController televisionController;
    [Scene] ConfigDataState configdataState;
    [Scene] SceneObject pointTelevision, pointTrain, pointTrainOutScene;
    [Scene] FireworkController firework;
    [Scene] GuidingController guiding;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(televisionController, backgroundController, pointTelevision, configdataState.InitConfig),
        () => new IntroStateDependency(
            trainController, televisionController, pointTrain, listButtonAnswer, configdataState.IntroConfig),
        () => new GamePlayStateDependency(listButtonAnswer, configdataState.GamePlayConfig, trainController, firework),
        () => new GuidingStateDependency(guiding, listButtonAnswer, trainController),
        () => new NextTurnStateDependency(listButtonAnswer, trainController, pointTrainOutScene, televisionController),
        () => new EndGameStateDependency());
}

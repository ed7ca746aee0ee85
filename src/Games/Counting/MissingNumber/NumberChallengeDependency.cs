using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.NumberChallenge;

public sealed class NumberChallengeDependency : Dependency
{
    [Scene] BarQuestionController barQuestionController;
    [Scene] List<BarNumberController> listBarNumber;
    [Scene] List<ButtonAnswerController> listButtonAnswer;
    [Scene] ConfigDataState configDataState;
    [Scene] FireworkSpineController firework;
    [Scene] GuidingController guidingController;
    [Scene] IconGuildingController iconGuiding;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(listButtonAnswer, listBarNumber, configDataState.InitConfig),
        () => new IntroStateDependency(barQuestionController, listButtonAnswer, listBarNumber, configDataState.IntroConfig),
        () => new GamePlayStateDependency(listButtonAnswer, listBarNumber, configDataState.GamePlayConfig),
        () => new ResultDragDependency(firework, configDataState.ResultDragConfig, listBarNumber, listButtonAnswer),
        () => new NextTurnStateDependency(listBarNumber, listButtonAnswer, barQuestionController),
        () => new GuidingStateDependency(guidingController, listButtonAnswer, listBarNumber, iconGuiding),
        () => new EndGameDependency(configDataState.EndGameConfig));
}

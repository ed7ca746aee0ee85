using PivranBase.Guiding;

namespace Pivran.Game.MagicE;

public sealed class MagicEDependency : Dependency
{
    [Scene] GameNameController gameNameController;
    [Scene] List<ButtonStarController> listButtonStar;
    [Scene] ConfigDataState configDataState;
    [Scene] IntroGameController introGameController;
    [Scene] List<SceneObject> listPointTextAnswer;
    [Scene] TextAnswerController textAnswerController;
    [Scene] BackgroundController backgroundController;
    [Scene] SceneObject pointOutTop, pointOutBottom;
    [Scene] FireworkSystem fireworkSystem;
    [Scene] GuidingController guidingController;
    [Scene] BackStarController backStarController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(gameNameController, configDataState.InitConfig, introGameController, backStarController),
        () => new IntroStateDependency(
            configDataState.IntroConfig, listButtonStar, configDataState.SkinNameStar, listPointTextAnswer, textAnswerController,
            backgroundController),
        () => new PreGamePlayStateDependency(configDataState.PreGamePlayConfig, configDataState.AnimStar, fireworkSystem),
        () => new GamePlayStateDependency(configDataState.AnimStar, configDataState.GamePlayConfig, fireworkSystem),
        () => new ResultPlayStateDependency(
            listPointTextAnswer, listButtonStar, textAnswerController, configDataState.AnimStar,
            configDataState.ResultGamePlayConfig, pointOutTop, pointOutBottom, backgroundController),
        () => new GuidingStateDependency(guidingController),
        () => new EndGameStateDependency());
}

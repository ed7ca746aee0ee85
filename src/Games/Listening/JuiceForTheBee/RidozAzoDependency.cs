namespace Pivran.Game.RidozAzo;

public sealed class RidozAzoDependency : Dependency
{
    [Scene] ConfigState configState;
    [Scene] BarAnswerController barAnswerController;
    [Scene] BlenderController blenderController;
    [Scene] BeeController beeController;
    [Scene] ListAnswerController listAnswerController;
    [Scene] SmokeIntroController smokeIntroController;
    [Scene] ButtonSpeakerController speakerController;
    [Scene] FeatheredManager featheredManager;
    [Scene] SceneObject pointBeeAppear, pointOnBlender, pointHeadBee, pointBeeStart, pointBeeIntro, mapIntro;
    [Scene] Image backCover;
    [Scene] Canvas canvasBackground, canvasGamePlay;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            barAnswerController, listAnswerController, blenderController, configState.ConfigImageFruit, speakerController,
            canvasBackground, canvasGamePlay),
        () => new IntroStateDependency(
            configState.IntroConfig, pointBeeAppear, pointBeeStart, pointBeeIntro, beeController, smokeIntroController,
            backCover, mapIntro, blenderController),
        () => new PreGamePlayStateDependency(barAnswerController, listAnswerController, configState.PreGamePlayConfig),
        () => new GamePlayStateDependency(
            configState.GamePlayConfig, listAnswerController, beeController, pointOnBlender, blenderController, pointHeadBee,
            speakerController, featheredManager),
        () => new GuidingStateDependency(listAnswerController, speakerController),
        () => new NextTurnStateDependency(listAnswerController, blenderController),
        () => new EndGameStateDependency());
}

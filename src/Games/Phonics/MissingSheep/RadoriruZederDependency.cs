using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.RadoriruZeder;

public sealed class RadoriruZederDependency : Dependency
{
    [Scene] GuidingController guidingController;
    [Scene] FireworkController fireworkController;
    [Scene] ConfigState configDataState;
    [Scene] GroundController groundController;
    [Scene] ListTransformController listTransformController;
    [Scene] BarQuestionController barQuestionController;
    [Scene] ListSheepQuestionController listSheepQuestionController;
    [Scene] ListSheepAnswerController listSheepAnswerController;
    [Scene] FakeAnswerController fakeAnswerController;
    [Scene] ButtonSpeakerController buttonSpeakerController;
    [Scene] HandleTextReviewController handleTextReviewController;
    [Scene] DoorController doorController;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            configDataState.InitConfig, barQuestionController, listTransformController, listSheepQuestionController,
            listSheepAnswerController, fakeAnswerController, buttonSpeakerController),
        () => new IntroStateDependency(
            barQuestionController, configDataState.IntroConfig, groundController, listSheepAnswerController,
            listTransformController, listSheepQuestionController, buttonSpeakerController, doorController),
        () => new GamePlayStateDependency(
            buttonSpeakerController, listSheepAnswerController, listSheepQuestionController, configDataState.GamePlayConfig,
            fireworkController),
        () => new GuidingStateDependency(guidingController, listSheepAnswerController),
        () => new ReviewStateDependency(
            handleTextReviewController, barQuestionController, listSheepQuestionController, configDataState.ReviewConfig),
        () => new NextTurnStateDependency(
            barQuestionController, handleTextReviewController, configDataState.NextTurnConfig, listSheepQuestionController,
            listSheepAnswerController, doorController),
        () => new EndGameStateDependency());
}

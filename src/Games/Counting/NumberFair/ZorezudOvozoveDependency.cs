/*
 * Gives each state of this game the scene objects it works on. GetStateData passes Serve one
 * factory for each kind of dependency record, and the factories wrap the same bar, answer list and
 * grid, so what one state changes on them the next one finds.
 */
using PivranBase.Firework;

namespace Pivran.Game.ZorezudOvozove;

public sealed class ZorezudOvozoveDependency : Dependency
{
    [Scene] BarQuestionController barQuestion;
    [Scene] ListAnswerController listAnswer;
    [Scene] FireworkController firework;
    [Scene] GridImageSizeController gridItems;
    [Scene] ConfigState configState;
    [Scene] SpeakerController speaker;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(barQuestion, listAnswer, configState.InitConfig, gridItems),
        () => new IntroStateDependency(barQuestion, listAnswer, gridItems, configState.IntroConfig),
        () => new GamePlayStateDependency(configState.GamePlayConfig, listAnswer, firework, speaker),
        () => new GuidingStateDependency(listAnswer),
        () => new NextTurnStateDependency(listAnswer, barQuestion, gridItems),
        () => new EndGameStateDependency());
}

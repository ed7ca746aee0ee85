/*
 * Supplies each state of shadow matching with its record of scene objects and settings. Serve gets
 * one factory per record, so a new state that asks for a record needs one here, besides its entry
 * in ShadowMatchingFSMSystem.
 */
using PivranBase.Guiding;

namespace Pivran.Game.ShadowMatching;

public sealed class ShadowMatchingDependency : Dependency
{
    [Scene] ItemSystemController itemSystemController;
    [Scene] ShadowSystemController shadowSystemController;
    [Scene] DataConfig dataConfig;
    [Scene] QuestionController questionController;
    [Scene] GuidingController guidingController;
    [Scene] string textCTA;
    [Scene] AudioClip audioCTA;

    public override T GetStateData<T>() => Serve<T>(
        () => new InitDependency(textCTA, audioCTA, itemSystemController, shadowSystemController, questionController),
        () => new IntroDependency(itemSystemController, dataConfig),
        () => new GamePlayDependency(
            shadowSystemController, itemSystemController, dataConfig.Audio, dataConfig.GamePlayConfig, guidingController,
            questionController),
        () => new FinishTurnDependency(itemSystemController));
}

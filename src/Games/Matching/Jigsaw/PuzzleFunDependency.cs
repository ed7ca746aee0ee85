/*
 * Gathers the jigsaw's scene objects and hands each state a record of those it works with. A state
 * asks by the type of its record, and GetStateData lists a factory for each. Several records share
 * listBoardController, so the board that the intro chooses is the one that play, hint and result
 * work on.
 */
using PivranBase.Firework;
using PivranBase.Guiding;

namespace Pivran.Game.PuzzleFun;

public sealed class PuzzleFunDependency : Dependency
{
    [Scene] SceneObject pointCenter, isLand;
    [Scene] ListBoardController listBoardController;
    [Scene] ListChildItemController listChildItemController;
    [Scene] GameNameController gameNameController;
    [Scene] ConfigDataState configState;
    [Scene] BackgroundBlackController backgroundBlack;
    /// <summary>
    /// The intro scatters four pieces to the Case4 row and any other number to the Case6 row.
    /// </summary>
    [Scene] HandlePointImageController handlePointControllerCase4, handlePointControllerCase6;
    [Scene] IconGuildingController iconGuiding;
    [Scene] GuidingController guidingController;
    [Scene] FireworkController firework;

    /// <summary>
    /// A new state needs a factory for its record here, besides its entry in PuzzleFunFSMSystem.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(gameNameController, configState.InitConfig, backgroundBlack),
        () => new IntroStateDependency(
            backgroundBlack, listBoardController, configState.IntroConfig, listChildItemController, isLand,
            handlePointControllerCase4, handlePointControllerCase6, pointCenter),
        () => new GamePlayStateDependency(listBoardController, configState.GamePlayConfig, firework),
        () => new ResultStateDependency(configState.ResultConfig, listBoardController, pointCenter),
        () => new GuidingStateDependency(iconGuiding, listBoardController, guidingController),
        () => new NexTurnStateDependency(backgroundBlack, listBoardController),
        () => new EndGameStateDependency());
}

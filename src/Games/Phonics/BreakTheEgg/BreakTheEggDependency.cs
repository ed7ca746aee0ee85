/*
 * Hands each state of the egg game the scene objects and settings it works with. GetStateData
 * gives Serve one factory for each dependency record and asks for type T, so a state receives just
 * what its own record names. The eggs, nest images and target points are shared: several states
 * act on the same objects in turn.
 */
namespace Pivran.Game.BreakTheEgg;

public sealed class BreakTheEggDependency : Dependency
{
    [Scene] List<ButtonEggController> buttonEggController;
    [Scene] LogoMovement logoMovement;
    [Scene] ConfigDataState configDataState;
    [Scene] List<Image> imageBack, imageFront, imageAnswerEggs;
    [Scene] SceneObject targetPoint, targetPointImage, pointOutScreen, parentAnswer, centerPoint, targetPointTextAnswer;

    /// <summary>
    /// Arguments go by position and many neighbours share a type, so exchanging imageBack with
    /// imageFront, or targetPoint with targetPointImage, would still compile.
    /// </summary>
    public override T GetStateData<T>() => Serve<T>(
        () => new InitStateDependency(
            buttonEggController, logoMovement, configDataState.InitConfig, configDataState.SkinConfig, imageBack, imageFront,
            imageAnswerEggs),
        () => new IntroStateDependency(
            buttonEggController, configDataState.IntroConfig, targetPoint, imageBack, imageFront, parentAnswer),
        () => new GameplayStateDependency(buttonEggController, targetPoint, configDataState.GameplayConfig, parentAnswer),
        () => new ResultKnockEggStateDependency(
            buttonEggController, configDataState.GameplayConfig, targetPoint, targetPointImage, pointOutScreen, imageAnswerEggs,
            parentAnswer, centerPoint, targetPointTextAnswer),
        () => new GuidingStateDependency(configDataState.GuidingConfig),
        () => new EndGameStateDependency());
}

using PivranBase.Guiding;

namespace Pivran.Game.StoryElement;

public sealed class StoryElementDependency : Dependency
{
    [Scene] ConfigDataState configDataState;
    [Scene] List<CanvasGroup> listImageBackground;
    [Scene] SceneObject transformBook, centerPoint, pointBook, backgroundShadow, topParent, animDone;
    [Scene] GuidingController guidingHand;
    [Scene] QuestionController questionController;
    [Scene] ListTargetAnswerController listTargetAnswerController;
    [Scene] ListAnswerController listAnswerController;

    public override T GetStateData<T>()
    {
        var config = configDataState;
        var slots = listTargetAnswerController;
        var cards = listAnswerController;
        return Serve<T>(
            () => new InitStateDependency(config.InitConfig, listImageBackground, questionController, slots, cards),
            () => new IntroStateDependency(
                transformBook, centerPoint, pointBook, config.IntroConfig, config.AnimConfig, slots, cards),
            () => new GameplayStateDependency(config.GameplayConfig, slots, cards),
            () => new GuidingStateDependency(guidingHand, config.GuidingConfig, slots, cards),
            () => new ReviewStateDependency(transformBook, centerPoint, config.ReviewConfig, slots, backgroundShadow, topParent),
            () => new EndGameStateDependency(backgroundShadow, config.EndGameConfig, animDone, slots, topParent, centerPoint));
    }
}

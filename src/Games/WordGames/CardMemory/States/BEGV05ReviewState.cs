namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05ReviewStateObjectDependency(
    SceneObject ReviewInPosition, SceneObject ReviewOutPosition, Color ReviewColor, BEGV05TimingConfig TimingConfig,
    ListCardController ListCard, ReviewTemplateController ReviewTemplate);

/// <summary>Clears the table, and shows and speaks every word once more.</summary>
public sealed class BEGV05ReviewState : GameState<BEGV05ReviewStateObjectDependency>
{
    protected override async Task Visit(CancellationToken visit)
    {
        await Scene.ListCard.HideCards(Scene.TimingConfig.delayForActions, visit);
        await Scene.ReviewTemplate.ShowReviews(
            Scene.ReviewInPosition, Scene.ReviewOutPosition, Scene.TimingConfig, Scene.ReviewColor, visit);
        Raise(new BEGV05GameEvent(GameEvent.FinishReview));
    }
}

public sealed record EndGameDependency;

public sealed class BEGV05EndGameState : CelebrationState<EndGameDependency>;

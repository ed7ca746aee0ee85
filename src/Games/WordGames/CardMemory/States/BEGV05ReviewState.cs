using Pivran.Game.Helper;

namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05ReviewStateObjectDependency(
    SceneObject ReviewInPosition, SceneObject ReviewOutPosition, Color ReviewColor, BEGV05TimingConfig TimingConfig,
    ListCardController ListCard, ReviewTemplateController ReviewTemplate);

/// <summary>Clears the table, and shows and speaks every word once more.</summary>
public sealed class BEGV05ReviewState : GameState<BEGV05ReviewStateObjectDependency>
{
    protected override async Task Visit(object? data, CancellationToken visit)
    {
        await Scene.ListCard.HideCards(Scene.TimingConfig.delayForActions, visit);
        foreach (var review in Scene.ReviewTemplate.CurrentTemplates)
        {
            await Move(review, Scene.ReviewInPosition, visit);
            review.SetTextColor(Scene.ReviewColor);
            await PlayAudioHelper.PlayAudio(review.AudioContent, visit, isShareAudioSource: true);
            review.SetTextColor(Color.White);
            await Move(review, Scene.ReviewOutPosition, visit);
            await Wait.Seconds(Scene.TimingConfig.delayForActions, visit);
        }

        Raise(new BEGV05GameEvent(GameEvent.FinishReview));
    }

    Task Move(BEGV05ReviewTemplate review, SceneObject place, CancellationToken visit) =>
        review.Owner.MoveTo(place.Position, Scene.TimingConfig.delayForReviewing).Await(visit);
}

public sealed record EndGameDependency;

public sealed class BEGV05EndGameState : CelebrationState<EndGameDependency>;

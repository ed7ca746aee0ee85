namespace Pivran.Game.BEGV05Card;

public sealed record BEGV05InitStateObjectDependency(
    SkeletonGraphic ShufflingAnimation, BEGV05GameConfig GameConfig, int CurrentThemeSeed, ListCardController ListCard,
    ReviewTemplateController ReviewTemplate);

/// <summary>Deals the cards and dresses them in the theme.</summary>
public sealed class BEGV05InitState : GameState<BEGV05InitStateObjectDependency, BEGV05InitStateData>
{
    protected override Task Visit(BEGV05InitStateData data, CancellationToken visit)
    {
        var words = data.Words;
        var theme = Scene.GameConfig.CardThemes[Scene.CurrentThemeSeed];
        Scene.ListCard.SetActiveListCard(words.Count);
        Scene.ListCard.ShuffleData(words);
        Scene.ListCard.InitCardsTheme(theme);
        Scene.ReviewTemplate.InitReviewTemplatesWordData(words);
        Scene.ReviewTemplate.InitReviewTemplatesTheme(theme);
        Scene.ShufflingAnimation.SetSkin($"skin {Scene.CurrentThemeSeed + 1}");
        Raise(new BEGV05GameEvent(GameEvent.FinishInit));
        return Task.CompletedTask;
    }
}

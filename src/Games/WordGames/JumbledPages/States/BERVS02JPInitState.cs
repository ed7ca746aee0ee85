namespace Pivran.PivranGo.BERVS02JumbledPages;

public sealed record BERVS02JPInitStateObjectDependency(
    SceneObject Board, List<BERVS02JPCardItem> ListCardItem, List<BERVS02JPCardShadow> ListCardShadow,
    List<SceneObject> ListPointCard, List<SceneObject> ListPointCenter);

/// <summary>Deals the shuffled pages onto the cards and numbers the slots. All of them are still too small to see.</summary>
public sealed class BERVS02JPInitState : GameState<BERVS02JPInitStateObjectDependency, BERVS02JPInitStateData>
{
    /// <summary>How much larger the pages are when there are three.</summary>
    const float ScaleOfThree = 1.12f;

    protected override Task Visit(BERVS02JPInitStateData data, CancellationToken visit)
    {
        var pages = data.ListData;
        GameHelper.Instance.EnableTouch();
        GameHelper.SetMultiTouchEnabled(false);
        Scene.Board.Scale = new(pages.Count == 3 ? ScaleOfThree : 1);
        foreach (var (k, card) in Scene.ListCardItem.Index())
        {
            var isUsed = k < pages.Count;
            SceneObject[] column = [card.Owner, Scene.ListCardShadow[k].Owner, Scene.ListPointCard[k], Scene.ListPointCenter[k]];
            foreach (var thing in column) thing.SetActive(isUsed);
            if (!isUsed) continue;
            Scene.ListCardShadow[k].InitData(pages.Find(page => page.Order == k + 1)!);
            card.InitData(pages[k], Scene.ListCardShadow);
        }

        BERVS02JPHandleData.TriggerFinishState(BERVS02JPState.IntroGame);
        return Task.CompletedTask;
    }
}

namespace Pivran.Manager.Story.Shared;

/// <summary>A book of <see cref="IPageView"/>s, in which one page or the whole story can be begun again.</summary>
public abstract class PictureBookController : BaseBookController
{
    const float ResetSeconds = 0.6f;
    const string TornPageName = "TornPage";

    static readonly Vector2 DesignResolution = new(1700, 768);

    [Scene] ClonePage clonePage;

    /// <summary>What lies on a page that cannot be loaded.</summary>
    [Scene] SceneObject tornPage;

    Tween? resetSlide;

    [Scene] public SceneObject FrontPage { get; private set; }
    [Scene] public SceneObject BackPage { get; private set; }

    /// <summary>The old page slides down out of the book, and a fresh one follows it from above. One slide at a time.</summary>
    public void PerformPageReset(IPageView pageToReset, Action<IPageView> onCompleteCallback, IBookModeController controller)
    {
        if (isResetAnimating) return;
        isResetAnimating = true;

        var page = pageToReset.Owner;
        var home = page.AnchoredPosition;
        var height = Book.PageParent.Height;
        var clone = CloneBeneath(pageToReset);
        pageToReset.Rebuild(controller);
        page.AnchoredPosition = home with { Y = home.Y + height };

        resetSlide = new Sequence()
            .Then(clone.MoveAnchoredYTo(home.Y - height, ResetSeconds).Eased(Ease.InCubic))
            .With(page.MoveAnchoredYTo(home.Y, ResetSeconds).Eased(Ease.InCubic))
            .For(this)
            .OnComplete(() =>
            {
                clone.Destroy();
                isResetAnimating = false;
                onCompleteCallback(pageToReset);
            });
    }

    public override async Task ReplayStory()
    {
        resetSlide?.Complete();
        HideFoatingText();
        IsPageFlipping = false;
        Book.UpdateActivePage();
        foreach (var page in new[] { Book.CurrentPaper, 0, 1 }.Distinct())
            storyAssembler?.CleanupPageContent(Book.FrontOf(page));

        // The first shell is filled before it is uncovered: in a long story it holds a later page.
        await BindPage(0);
        Book.CurrentPaper = 0;
        previousPageIndex = 0;
        Book.UpdateActivePage();
        await BindPage(1);
    }

    /// <summary>Lays the picture of a torn page over a shell, or takes it away.</summary>
    public void MarkTorn(SceneObject shell, bool isTorn)
    {
        shell.Find(TornPageName)?.DestroyNow();
        if (isTorn) tornPage.Copy(shell).Name = TornPageName;
    }

    SceneObject CloneBeneath(IPageView view)
    {
        var page = view.Owner;
        var clone = clonePage.Copy(page.Parent);
        (clone.Owner.AnchorMin, clone.Owner.AnchorMax) = (page.AnchorMin, page.AnchorMax);
        clone.Owner.Pivot = page.Pivot;
        clone.Owner.SizeDelta = page.SizeDelta;
        clone.Owner.AnchoredPosition = page.AnchoredPosition;
        clone.Owner.SiblingIndex = page.SiblingIndex;
        clone.Initialize(view.ContainerSize, view.BackgroundSprite, view.BackgroundPosition, DesignResolution);
        return clone.Owner;
    }
}

namespace Pivran.Manager.Story.Shared;

/// <summary>The vine under the book: a leaf for each page, and a bookworm that crawls to the open one.</summary>
public sealed class PageTrail : Component
{
    const float CrawlSeconds = 0.7f;

    [Scene] CurlBook book;
    [Scene] SceneObject vine, worm;

    /// <summary>Hidden; the leaves are copies of it.</summary>
    [Scene] SceneObject leaf;

    /// <summary>Between two leaves, unless the story has too many for the object's width.</summary>
    [Scene] float spacing = 130;

    readonly List<SceneObject> leaves = [];
    int page;

    protected override void OnLateFrame()
    {
        if (leaves.Count != book.TotalPageCount) Grow();
        if (page == book.CurrentPaper) return;

        worm.Yaw = book.CurrentPaper < page ? 180 : 0;
        page = book.CurrentPaper;
        worm.KillTweens();
        worm.MoveAnchoredXTo(leaves[page].AnchoredPosition.X, CrawlSeconds).Eased(Ease.InOutSine).OnComplete(() => worm.Yaw = 0);
    }

    void Grow()
    {
        leaves.ForEach(old => old.Destroy());
        leaves.Clear();
        var step = MathF.Min(spacing, Owner.Width / (book.TotalPageCount + 0.6f));
        vine.Width = step * (book.TotalPageCount + 0.6f);
        for (var i = 0; i < book.TotalPageCount; i++)
        {
            var grown = leaf.Copy(vine);
            grown.AnchoredPosition = leaf.AnchoredPosition with { X = step * (i + 0.6f) };
            grown.SetActive(true);
            leaves.Add(grown);
        }

        page = 0;
        worm.AnchoredPosition = worm.AnchoredPosition with { X = step * 0.6f };
        worm.MoveToFront();
        vine.SetActive(leaves.Count > 0);
    }
}

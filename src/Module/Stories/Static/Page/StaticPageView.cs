/*
 * Shows one static page, with its pictures and a text block view for each block of the page data.
 * MeasureScale chooses the scale, and RenderText multiplies the font size by the scale it is
 * given. ValidateTextBlocksBounds later compares the laid-out blocks with the text area, and
 * relies on each view having the same index as its data.
 */
using Pivran.Manager.Story.Shared;

namespace Pivran.Manager.Story.StaticStory;

/// <summary>A page of a static story.</summary>
public sealed class StaticPageView : StoryPageView<StaticStoryPage>
{
    /// <summary>A view that would show less than this share of the page's width shrinks the page to fit.</summary>
    const float LeastVisibleWidth = 0.6f;

    static readonly TaggedLog log = new("[StaticPageView]");

    [Scene] StaticTextBlockView textBlockTemplate;

    /// <summary>
    /// Null while there is no page, and also when the index lies outside the list.
    /// </summary>
    public TextBlock? CurrentTextBlockData => PageData?.TextBlocks.ElementAtOrDefault(CurrentTextBlockIndex);

    protected override string PictureName => "StaticPageImage";

    public override void Initialize(StaticStoryPage? data, IBookModeController controller)
    {
        // Sounds still playing from an earlier page are stopped before the new data goes in.
        StopSounds();
        base.Initialize(data, controller);
    }

    public override void StartNarration() => NarrateFrom(0);

    /// <summary>For tools that check pages: true if no text block reaches beyond the text area.</summary>
    public bool ValidateTextBlocksBounds(out List<TextBoundsIssue> issues)
    {
        issues = [];
        foreach (var (index, block) in TextBlockInstances.Select(view => view.Owner).Index())
        {
            var box = new Rect(block.AnchoredPosition, block.Size);
            if (SidesCrossedBy(box) is not { Length: > 0 } sides) continue;
            var data = PageData!.TextBlocks[index].BoundingBox;
            issues.Add(new TextBoundsIssue(index, box, TextContainer.Rect, sides, data.Min, data.Size, box.Min, box.Size,
                block.WorldBounds, TextContainer.WorldBounds));
        }

        return issues.Count == 0;
    }

    protected override float MeasureScale()
    {
        log.Info($"Rect width: {Owner.Width}, height: {Owner.Height}");
        // If the design were 2000 by 1000, the limit would be 2 * 0.6 = 1.2. A view of 1000 by
        // 1000 has the ratio 1 and gets the scale 1000 / 2000 = 0.5; one of 1500 by 1000 has 1.5
        // and takes the base class's scale.
        if (Owner.Width / Owner.Height < OriginalDesignResolution.X / OriginalDesignResolution.Y * LeastVisibleWidth)
        {
            log.Info("Using width-based scaling (tall/narrow screen)");
            return Owner.Width / OriginalDesignResolution.X;
        }

        log.Info("Using height-based scaling (standard screen)");
        return base.MeasureScale();
    }

    protected override IEnumerable<PageImage> PicturesOf(StaticStoryPage page) => page.Images;

    protected override IEnumerable<TextBlockView> RenderText(StaticStoryPage page, float scale)
    {
        // As an iterator, this creates a block only when the caller asks for the next one, and
        // going through the result twice would create the blocks twice.
        foreach (var block in page.TextBlocks)
        {
            var view = CreateTextBlock(textBlockTemplate, block, scale);
            view.Initialize(block.WordData, page.FontSize * scale, page.NormalColor, page.HighlightColor);
            yield return view;
        }
    }

    /// <summary>
    /// Measures from the lower left corner of the text area, with y pointing up. Touching an edge
    /// is allowed: in an area 800 wide, a box that ends at 800 passes and one that ends at 801
    /// gives "Right". An empty result means that the box is inside.
    /// </summary>
    string SidesCrossedBy(Rect box)
    {
        List<string> sides = [];
        if (box.Left < 0) sides.Add("Left");
        if (box.Right > TextContainer.Width) sides.Add("Right");
        if (box.Top > TextContainer.Height) sides.Add("Top");
        if (box.Bottom < 0) sides.Add("Bottom");
        return string.Join(',', sides);
    }

    /// <summary>A text block beyond the text area: as its file has it, as it is laid out, and in the world.</summary>
    public readonly record struct TextBoundsIssue(
        int BlockIndex, Rect LocalBounds, Rect ContainerRect, string OutsideSides, Vector2 DataPosition, Vector2 DataSize,
        Vector2 AnchoredPosition, Vector2 AnchoredSize, Rect BlockWorldBounds, Rect ContainerWorldRect);
}

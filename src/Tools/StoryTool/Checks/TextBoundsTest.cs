using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.AIStory;
using Pivran.Manager.Story.AnimationStory;
using Pivran.Manager.Story.IconStory;
using Pivran.Manager.Story.StaticStory;
using static Pivran.Manager.StoryTool.TextBoundsUtilities;

namespace Pivran.Manager.StoryTool;

/// <summary>Reports the text blocks whose letters reach outside their page's text area.</summary>
/// <param name="storyType">What the report calls this kind of story.</param>
public abstract class TextBoundsTest(StoryType kind, string storyType) : IStoryTest
{
    const float Epsilon = 0.01f;

    public string TestType => "Text Crop";

    public bool CanRun(StoryTestContext context) => context.Story.StoryType == kind;

    public async Task<string> RunAsync(StoryTestContext context, CancellationToken cancellationToken)
    {
        List<JsonPage> pages = [];
        await foreach (var index in context.WalkPages(cancellationToken))
        {
            if (FindPage(context, index) is { } page && CollectTextOverflowIssues(page) is [_, ..] issues)
                pages.Add(new(page.Number, page.FontSize, issues));
        }

        return StoryReport.Write(context.Story, TestType, storyType, pages.Count, new { page_has_issues = pages });
    }

    protected static ServerBlock ServerBlockOf(Story.Shared.TextBlock block) => new(block.WordData?.Text, block.BoundingBox);

    /// <summary>None for a page that has no text to check.</summary>
    protected abstract ShownPage? FindPage(StoryTestContext context, int index);

    List<JsonIssue> CollectTextOverflowIssues(ShownPage page)
    {
        List<JsonIssue> issues = [];
        var blocks = page.View.SelfAndDescendants().FindAll(thing => thing.Name == "TextBlock" && !thing.IsCondemned);
        foreach (var (place, block) in blocks.Index())
        {
            var label = block.GetInChildren<Text>(includeInactive: true);
            var drawn = TryGetGlyphWorldRect(label, out var glyphs) ? glyphs : GetWorldRect(block);
            var sides = GetOutsideSides(drawn, GetWorldRect(blocks[0].Parent!), Epsilon, out var offset);
            if (sides == "")
                continue;

            var index = Math.Min(place, page.Blocks.Count - 1);
            var (text, box) = page.Blocks[index];
            if (!IsPlaceHolderText(text))
                issues.Add(new(TestType, index, text ?? "", sides, new(box),
                    new(new Rect(block.AnchoredPosition, block.SizeDelta)), offset));
        }

        return issues;
    }

    /// <summary>A page's view, and what the server says of the page.</summary>
    protected sealed record ShownPage(SceneObject View, int Number, int FontSize, List<ServerBlock> Blocks);

    protected sealed record ServerBlock(string? Text, Rect Box);
}

public sealed class StaticTextBoundsTest() : TextBoundsTest(StoryType.Static, "static")
{
    protected override ShownPage? FindPage(StoryTestContext context, int index) =>
        context.FindView<StaticPageView>(index, each => each.PageData?.PageIndex) is { PageData: { } page } view
            ? new(view.Owner, page.PageIndex, page.FontSize, [.. page.TextBlocks.Select(ServerBlockOf)])
            : null;
}

public sealed class IconTextBoundsTest() : TextBoundsTest(StoryType.Icon, "icon")
{
    protected override ShownPage? FindPage(StoryTestContext context, int index) =>
        context.FindView<IconPageView>(index, each => each.PageData?.PageIndex) is { PageData: { } page } view
            ? new(view.Owner, page.PageIndex, page.FontSize, [.. page.TextBlocks.Select(ServerBlockOf)])
            : null;
}

public sealed class AnimationTextBoundsTest() : TextBoundsTest(StoryType.Animation, "animation")
{
    protected override ShownPage? FindPage(StoryTestContext context, int index) =>
        context.FindView<AnimationPageView>(index, each => each.PageData?.PageIndex + 1) is { PageData: { } page } view
            ? new(view.Owner, page.PageIndex + 1, page.FontSize, [.. page.TextBlocks.Select(ServerBlockOf)])
            : null;
}

public sealed class AITextBoundsTest() : TextBoundsTest(StoryType.AI, "ai")
{
    protected override ShownPage? FindPage(StoryTestContext context, int index) =>
        context.Root!.GetInChildren<AIStoryBookController>(includeInactive: true)?.GetCurrentPage()
            is StoryPage { PageData.StoryContent: { } page } view
            ? new(view.Owner, page.PageIndex + 1, page.FontSize, [.. page.TextBlocks.Select(ServerBlockOf)])
            : null;
}

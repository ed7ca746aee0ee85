using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.IconStory;

namespace Pivran.Manager.StoryTool;

/// <summary>Reports the text blocks of an icon story that leave gaps for pictures and show none.</summary>
public sealed class IconPresenceTest : IStoryTest
{
    public string TestType => "Icon Missing";

    public bool CanRun(StoryTestContext context) => context.Story.StoryType == StoryType.Icon;

    public async Task<string> RunAsync(StoryTestContext context, CancellationToken cancellationToken)
    {
        List<IconIssue> issues = [];
        await foreach (var index in context.WalkPages(cancellationToken))
        {
            if (context.FindView<IconPageView>(index, view => view.PageData?.PageIndex) is { } page)
                issues.AddRange(IssuesOf(page, index + 1));
        }

        var pages = issues.DistinctBy(issue => issue.page).Count();
        return StoryReport.Write(context.Story, TestType, "icon", pages, new { issues_count = issues.Count, issues });
    }

    static IEnumerable<IconIssue> IssuesOf(IconPageView page, int number)
    {
        foreach (var (place, view) in page.Owner.GetAllInChildren<IconTextBlockView>(includeInactive: true).Index())
        {
            var gaps = view.TextMesh.Value.AsSpan().Count(IconTextBlockView.INVISIBLE_PLACEHOLDER);
            var icons = view.Owner.GetAllInChildren<ClickableIconWord>(includeInactive: true);
            if (gaps == 0 || icons.Exists(icon => icon.HasPicture))
                continue;

            var index = page.PageData?.TextBlocks.FindIndex(block => block.WordData == view.WordData) ?? -1;
            yield return new(number, index < 0 ? place : index, view.WordData?.Text ?? view.TextMesh.Value,
                $"expected {gaps} icon(s) from server data, found 0");
        }
    }
}

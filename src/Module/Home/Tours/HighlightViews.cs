namespace Pivran.Support.Tooltips;

/// <summary>Shows the button that fetches a story.</summary>
public sealed class StoryDownloadTooltipView : HighlightTooltipView
{
    protected override float BubbleTextOffset => 20;

    protected override bool ShowsBubbleWithoutTarget => false;
}

/// <summary>Shows the tab of the lessons.</summary>
public sealed class GoToLessonTooltipView : HighlightTooltipView
{
    protected override float BubbleTextOffset => -20;
}

/// <summary>Shows the bar of a story that is being made.</summary>
public sealed class AIGenStoryProgressionView : HighlightTooltipView
{
    protected override float BubbleTextOffset => -50;

    protected override bool FollowsTarget => true;
}

/// <summary>Shows the button that shares a child's own story.</summary>
public sealed class AIGenStoryShareView : HighlightTooltipView
{
    protected override Vector2 HighlightPadding => Vector2.Zero;

    protected override float BubbleTextOffset => -50;
}

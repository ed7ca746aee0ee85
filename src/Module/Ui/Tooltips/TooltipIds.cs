namespace Pivran.Support;

/// <summary>The ids under which screens ask for tooltip flows, and under which the flows are remembered.</summary>
public static class TooltipIds
{
    public const string ZurIntroductionTooltip = "introduction";
    public const string ZurIntroductionTooltipNoAIGenStory = "introduction_noaigenstory";
    public const string GoToLessonTooltip = "go_to_lesson_tooltip";
    public const string GoToLessonTooltipNoAIGenStory = "go_to_lesson_tooltip_noaigenstory";
    public const string StoryDonwloadTooltip = "story_download_tooltip";
    public const string StoryControlTooltip = "story_control_tooltip";
    public const string LessonTooltip = "lesson_tooltip";
    public const string TutoringTooltip = "tutoring_tooltip";
    public const string ExploreAIGenStoryFeatureTooltip = "explore_aigenstory_feature";
    public const string AIGenStoryProgressionTooltip = "aigenstory_progression";
    public const string AIGenStoryShareTooltip = "aigenstory_share";

    public static IReadOnlyList<string> All { get; } =
    [
        ZurIntroductionTooltip, ZurIntroductionTooltipNoAIGenStory, GoToLessonTooltip, GoToLessonTooltipNoAIGenStory,
        StoryDonwloadTooltip, StoryControlTooltip, LessonTooltip, TutoringTooltip, ExploreAIGenStoryFeatureTooltip,
        AIGenStoryProgressionTooltip, AIGenStoryShareTooltip,
    ];

    /// <summary>The tours of a new child, for which the promotions wait.</summary>
    public static IReadOnlyList<string> FirstVisit { get; } = [ZurIntroductionTooltip, GoToLessonTooltip];

    /// <summary>The tours that point at something on a home, and so must end when the child leaves it.</summary>
    public static IReadOnlyList<string> OfTheHomes { get; } =
    [
        ZurIntroductionTooltip, ZurIntroductionTooltipNoAIGenStory, GoToLessonTooltip, GoToLessonTooltipNoAIGenStory,
        TutoringTooltip, ExploreAIGenStoryFeatureTooltip, AIGenStoryProgressionTooltip,
    ];
}

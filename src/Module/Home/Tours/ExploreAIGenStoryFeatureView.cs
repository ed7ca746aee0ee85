/*
 * Runs the tooltip for AI stories and reports what the child does with it. Initialize reports the
 * view, and the child then either skips or explores. Both ways end in InvokeSkip, but each sends
 * its own action.
 */
using Pivran.Config;
using Pivran.Manager.Home.AIStories;
using Pivran.Tracking;

namespace Pivran.Support.Tooltips;

/// <summary>Shows the wand, and offers the film that explains it.</summary>
public sealed class ExploreAIGenStoryFeatureView : HighlightTooltipView
{
    [Scene] TrackableButton exploreAIGenStoryButton;

    protected override float BubbleTextOffset => -50;

    public override void Initialize(TooltipStep step, SceneObject? target)
    {
        base.Initialize(step, target);
        exploreAIGenStoryButton.OnClick += Explore;
        // Sent at each Initialize, with the coming-soon flag that the click events carry too.
        EventTrackingHelper.Instance.PushEventAIGenStoryTooltipView(AIGenStoryConfig.IsComingSoon);
    }

    protected override void Skip()
    {
        Report("close");
        InvokeSkip();
    }

    static void Report(string action) =>
        EventTrackingHelper.Instance.PushEventAIGenStoryTooltipClick(action, AIGenStoryConfig.IsComingSoon);

    /// <summary>
    /// Calls InvokeSkip and not Skip, so that exploring is not also reported as a close.
    /// </summary>
    void Explore()
    {
        Report("explore");
        // The film is told to go to the home when it finishes, and that a tooltip opened it.
        PopupHelper.Instance.ShowPopup<PopupAIGenStoryTutorialVideo>(new()
        {
            [PopupAIGenStoryTutorialVideo.DATA_KEY_GO_TO_HOME_ON_FINISHED] = true,
            [PopupAIGenStoryTutorialVideo.DATA_KEY_SOURCE] = "tooltip",
        });
        InvokeSkip();
    }
}

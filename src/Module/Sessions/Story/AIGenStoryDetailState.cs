using Pivran.Config;
using Pivran.Manager.Home.AIStories;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Generated;
using Pivran.Manager.Story.Shared;
using Pivran.Model;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>Shows one of "My stories" and opens it for reading, from where the child comes back here.</summary>
public sealed class AIGenStoryDetailState : ContentState, EventListener<ButtonChannel>
{
    /// <summary>Kept while the story is read. Its screen is not, since the host may end the reading for good.</summary>
    AIGenStory? storyData;

    AIGenStoryDetailScreenController? detailController;

    /// <summary>The story that was opened for reading, until the reading is reported.</summary>
    DataStory? readingStory;

    double timeStartLearn;

    public void OnMMEvent(ButtonChannel button)
    {
        if (button is (TypeButton.StoryButtonFunction, StoryFunctionData request))
        {
            timeStartLearn = Clock.RealTime;
            readingStory = request.StoryData;
            Go(StateName.StoryLearning, request with { TypePlayStory = TYPE_PLAY_STORY.STORY_MAIN });
        }
        else if (button.TypeOfButton == TypeButton.BackToStoryFromDetail)
        {
            GoBack();
        }
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        ListenDuring<ButtonChannel>(visit, this);
        var story = storyData = data as AIGenStory ?? storyData ?? Expect<AIGenStory>(data);

        // Without its folder the story is offered for download again.
        if (data is OpenFailure.DamagedDownload)
        {
            AIGenStoryFolder.Delete(story.Id);
            story.ZipPath = null;
        }

        detailController = await CreateScreen<AIGenStoryDetailScreenController>("AIGenStoryDetailScreenCanvas", visit);
        detailController.SetStoryData(story);
        Screens.ShowScreen(detailController);
        if (data is OpenFailure reason)
            PopupOpenFailure.Show(reason);
        else if (data is StoryEndData result && AIGenStoryConfig.IsComingSoon)
            AfterSample(result);
        else
            detailController.TryToShowTooltip();
    }

    protected override void ResetState()
    {
        SupportSystem.Find<ITooltipManager>(SupportSystem.ServiceIDs.TooltipManager)?.StopFlow(TooltipIds.AIGenStoryShareTooltip);
        Discard(ref detailController);
        StopAllSounds();
    }

    protected override void GoBack()
    {
        AIGenStoryHomeEntry.SetNextSource("back_from_detail");
        Go(StateName.AIGenStoryHome);
    }

    void AfterSample(StoryEndData result)
    {
        if (readingStory is { } story)
        {
            var share = result.Total < 1 ? 0 : (float)result.Progress / result.Total;
            var percent = (int)Math.Clamp(MathF.Round(share * 100), 0, 100);
            EventTrackingHelper.Instance.PushEventAIGenStorySampleStoryRead(
                story.Id, story.Title, result.Total, result.Progress, percent, result.IsCompleted, SecondsSince(timeStartLearn));
            readingStory = null;
        }

        if (PopupComingSoonNotice.TryMarkFirstSampleStoryOpened())
            PopupComingSoonNotice.TryShow();
    }
}

/*
 * Draws one story's tile and reports the start of a lesson when it is tapped. UpdateUI fills the
 * tile for a story or blanks it for a placeholder, and OnButtonClicked sends the tracking event
 * before the base handles the tap.
 */
using Pivran.Event;
using Pivran.Game.Helper;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Tracking;

namespace Pivran.Manager.Home.Story;

/// <summary>One story's tile.</summary>
public class RowCellViewStory() : ThumbnailTile<DataStory>(ImageHelper.ImageType.Story, "[RowCellViewStory]")
{
    const int CourseId = 205;

    [Scene] Text levelTagText;

    /// <summary>What the level's letter stands on, coloured by the level's stage.</summary>
    [Scene] Image levelTag;
    [Scene] Color[] stageColors;
    [Scene] SceneObject tagAI;
    [Scene] SceneObject tagNew;
    [Scene] SceneObject tagCompleted;

    protected override void UpdateUI(DataStory story)
    {
        var isReal = !story.IsPlaceholder;
        button.interactable = isReal;
        levelTagText.Value = isReal ? story.Level.ToString() : "";
        // The colour is looked up for placeholders too, so their level also needs a stage index
        // within stageColors.
        levelTag.Color = stageColors[story.Level.GetStageIndex()];
        levelTag.Owner.SetActive(isReal);
        tagAI.SetActive(isReal && story.StoryType == StoryType.AI);
        // A finished story loses its "new" tag, so these two tags do not show together.
        tagNew.SetActive(isReal && story is { IsNew: true, IsCompleted: false });
        tagCompleted.SetActive(isReal && story.IsCompleted);
    }

    protected override void OnButtonClicked()
    {
        if (currentData is { } story)
        {
            // An AI story counts 1, another story 3 with activities and 2 without.
            var total = story.StoryType == StoryType.AI ? 1 : CheckStoryHasActivities(story) ? 3 : 2;
            EventTrackingHelper.Instance.PushEventLearnStart(
                EventValue.Source, LessonType.Stories, $"{(int)story.Level}", story.TopicId, story.Id, story.StoryId,
                (Model.EventTracking.StoryType)story.StoryType, total, CourseId,
                contentType: story.FreeOrPaid);
        }

        base.OnButtonClicked();
    }

    /// <summary>
    /// An id that is not a whole number counts as having no activities.
    /// </summary>
    static bool CheckStoryHasActivities(DataStory story) =>
        int.TryParse(story.Id, out var id)
        && DataRepositoryHelper.Instance.GetActivitiesByStoryId(id) is { activities.Count: > 0 };
}

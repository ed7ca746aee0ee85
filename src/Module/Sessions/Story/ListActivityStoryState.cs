using Pivran.DataRepository;
using Pivran.Manager.Story.Shared;
using Pivran.Service.Helper;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>A story's games, after one of them was closed. Leaving hands the result to the detail state.</summary>
public sealed class ListActivityStoryState : ListActivityState<StoryListActivityData>
{
    protected override string Title => Entry.Title;

    protected override int LessonNumber => PopupIntroduction.StoryNumber;

    TYPE_PLAY_STORY PlayType => Entry.IsReadingChallenge ? TYPE_PLAY_STORY.STORY_READING_CHALLENGE : TYPE_PLAY_STORY.STORY_MAIN;

    protected override LessonActivities ReadActivities() =>
        DataRepositoryHelper.Instance.GetActivitiesByStoryId(Entry.StoryId, StoryEvent.CourseOf(PlayType));

    protected override void Select(int position) => Go(StateName.StoryLearning, new StorySelectItemInListActivity(position));

    protected override void Leave()
    {
        var (id, reached, total) = ($"{Entry.StoryId}", Activities.currentIndex, Activities.activities.Count);
        var isCompleted = reached >= total - 1
            && StoryLearningHelperProvider.GetHelper(PlayType).AreAllActivitiesCompleted(id, ReadActivities().activities);
        Go(StateName.StoryDetail, new StoryEndData(
            id, "", StoryMode.Playing, Entry.IsShowCup, reached, total, isCompleted,
            playedActivities: Entry.PlayedActivitiesThisSession));
    }
}

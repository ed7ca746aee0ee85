using Pivran.DataRepository;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>A story's games, after one of them was closed. Leaving ends the attempt at playing them.</summary>
public sealed class ListActivityStoryState : ListActivityState<StoryListActivityData>
{
    protected override string Title => Entry.Title;

    protected override int LessonNumber => PopupIntroduction.StoryNumber;

    protected override LessonActivities ReadActivities() => Entry.Attempt.ReadActivities();

    protected override void Select(int position) => Go(StateName.StoryLearning, new StorySelectItemInListActivity(position));

    protected override void GoBack() => Go(StateName.StoryDetail, Entry.Attempt.EndPlaying());

    protected override void OnTakenAway() => Entry?.Attempt.EndPlaying();
}

using Pivran.Game.SyncSystem.Helpers;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

public static class StoryLearningHelperProvider
{
    /// <summary>The reading challenge keeps its own progress; every other way into a story shares one.</summary>
    public static IStoryLearningHelper GetHelper(TYPE_PLAY_STORY type) =>
        type == TYPE_PLAY_STORY.STORY_READING_CHALLENGE ? ReadingChallengeStoryHelper.Instance : SyncStoryHelper.Instance;
}

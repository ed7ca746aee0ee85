using Pivran.Course;
using Pivran.Data;
using Pivran.Game.SyncSystem.Interfaces;
using Pivran.Manager.Home.Story;

namespace Pivran.Manager.Story.Shared;

/// <summary>What a detail screen is shown with: a story the first time, the visit's result on the return from it.</summary>
public sealed class StoryDetailScreenData
{
    /// <summary>Null on the return: the screen keeps the story that it shows.</summary>
    public DataStory? StoryData { get; set; }
    public CourseDataManager? CourseDataManager { get; set; }
    public TYPE_PLAY_STORY TypePlayStory { get; set; }
    public IStoryLearningHelper? StoryLearningHelper { get; set; }
    public bool IsReturningFromStory { get; set; }
    public StoryEndData? StoryEndData { get; set; }
}

/// <summary>What a reader is shown with.</summary>
public sealed class StoryLearningScreenData
{
    public DataStory StoryData { get; set; }
    public StoryMode Mode { get; set; }
    public TYPE_PLAY_STORY TypePlayStory { get; set; }

    public StoryAttempt? Attempt { get; set; }

    /// <summary>Called once the story is ready on screen.</summary>
    public Action? OnShowCompleted { get; set; }
}

using Pivran.Manager.Home.Story;
using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

/// <summary>The request to open a story in one mode. The detail state puts in its own play type before passing it on.</summary>
public record struct StoryFunctionData(DataStory StoryData, StoryMode Mode, TYPE_PLAY_STORY TypePlayStory)
{
    /// <summary>Left out, it is an ordinary one.</summary>
    public StoryAttempt? Attempt { get; set; }
}

/// <summary>What the download button asks for. <c>LessonId</c> is the story item's id.</summary>
public record struct StoryDownloadData(
    string LessonId, string StoryId, string LevelId, string FileBundle, StoryType StoryType, List<string> ActivityFileNames);

/// <summary>What a reader's share button sends.</summary>
public sealed class ShareStoryData
{
    public string Id { get; set; } = "";
    public string Title { get; set; } = "";

    /// <summary>The full address of the cover.</summary>
    public string UrlImage { get; set; } = "";
}

using Pivran.Manager.Story.Shared;

namespace Pivran.Course;

/// <summary>The result of one visit to a story's reader or games, which goes back to the detail state.</summary>
public record struct StoryEndData
{
    public StoryEndData(
        string lessonId, string storyId, StoryMode storyMode, bool showCup, int progress, int total, bool isCompleted,
        Dictionary<int, List<TextBlockRecord?>>? dataReport = null, List<int>? playedActivities = null)
    {
        LessonId = lessonId;
        StoryId = storyId;
        StoryMode = storyMode;
        ShowCup = showCup;
        Progress = progress;
        Total = total;
        DataReport = dataReport;
        PlayedActivities = playedActivities ?? [];
        IsCompleted = isCompleted;
    }

    /// <summary>The story item's id.</summary>
    public string LessonId { get; set; }

    /// <summary>Empty after the games.</summary>
    public string StoryId { get; set; }
    public StoryMode StoryMode { get; set; }
    public bool ShowCup { get; set; }

    /// <summary>How many of the <see cref="Total"/> pages or activities the visit reached.</summary>
    public int Progress { get; set; }
    public int Total { get; set; }

    /// <summary>What was read aloud, by page index and text block; a block that was not recorded is null.</summary>
    public Dictionary<int, List<TextBlockRecord?>>? DataReport { get; set; }

    /// <summary>The ids of the activities finished in this visit, in that order.</summary>
    public List<int> PlayedActivities { get; set; }
    public bool IsCompleted { get; set; }

    /// <summary>Set when the reader had to give up after it was shown: what the child is told.</summary>
    public OpenFailure? Failure { get; set; }
}

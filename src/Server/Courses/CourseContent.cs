namespace Pivran.Server;

/// <summary>The catalogue of one course: a list for each of the eleven files of its bundle.</summary>
public sealed record CourseContent(int Id = CourseContent.Main)
{
    public const int Main = 205, ReadingChallenge = 207;

    public IReadOnlyList<CategoryEntry> Categories { get; init; } = [];
    public IReadOnlyList<AuthorEntry> Authors { get; init; } = [];
    public IReadOnlyList<LevelGroupEntry> StoryLevels { get; init; } = [];
    public IReadOnlyList<StoryEntry> Stories { get; init; } = [];
    public IReadOnlyList<LevelGroupEntry> LessonLevels { get; init; } = [];
    public IReadOnlyList<LessonEntry> Lessons { get; init; } = [];
    public IReadOnlyList<VideoEntry> Videos { get; init; } = [];
    public IReadOnlyList<LevelGroupEntry> AudioBookLevels { get; init; } = [];
    public IReadOnlyList<AudioBookEntry> AudioBooks { get; init; } = [];
    public IReadOnlyList<GameEntry> Games { get; init; } = [];
    public IReadOnlyList<InteractiveVideoEntry> InteractiveVideos { get; init; } = [];
}

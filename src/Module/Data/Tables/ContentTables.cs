namespace Pivran.Data.Models.ORM;

/// <summary>The tables that a course update fills, in the groups that it creates together.</summary>
public static class ContentTables
{
    public static readonly IReadOnlyList<Type> PrimaryCourse =
    [
        typeof(Category), typeof(Author), typeof(StoryLevelGroup), typeof(StoryLevel), typeof(StoryActivity), typeof(Story),
        typeof(LessonLevelGroup), typeof(LessonLevel), typeof(LessonActivity), typeof(Lesson), typeof(Video),
        typeof(AudioBookLevelGroup), typeof(AudioBookLevel), typeof(AudioBook), typeof(Game),
    ];

    public static readonly IReadOnlyList<Type> ReadingChallenge = [typeof(ReadingChallengeStory)];

    public static readonly IReadOnlyList<Type> InteractiveVideos = [typeof(InteractiveVideo)];

    public static IEnumerable<Type> All => [.. PrimaryCourse, .. ReadingChallenge, .. InteractiveVideos];
}

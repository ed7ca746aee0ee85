using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Lesson;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home;

// Made-up content for trying the home screens. A scene gives the counts and chances; each list is drawn when it is asked for.

[Scene]
public sealed class MockDataStory
{
    public int numberOfStoriesToGenerate = 50;
    public float chanceOfBeingCompleted = 0.5f, chanceOfBeingNew = 0.3f;

    public List<DataStory> GenerateMockData() => [.. Enumerable.Range(0, numberOfStoriesToGenerate).Select(i => new DataStory
    {
        Id = $"story_{i}",
        Title = $"The Story of a Brave No. {i + 1}",
        Level = Chance.Pick(Enum.GetValues<StoryLevel>()[1..]),
        IsCompleted = Chance.Value < chanceOfBeingCompleted,
        IsNew = Chance.Value < chanceOfBeingNew,
        InteractionCount = Chance.Range(100, 5000),
    })];
}

/// <summary>What mock videos and audio books have in common.</summary>
[Scene]
public abstract class MockDataMedia
{
    public int numberOfVideosToGenerate = 30;
    public float chanceOfBeingCompleted = 0.3f, chanceOfBeingNew = 0.15f;
    public string[] adjectives =
        ["Funny", "Happy", "Silly", "Clever", "Brave", "Quick", "Amazing", "Curious", "Playful", "Gentle"];
    public string[] nouns = ["Cat", "Dog", "Pivran", "Adventure", "Journey", "Song", "Dance", "Game", "Story", "Friend"];
    public string[] suffixes = ["Time", "Fun", "Show", "World", "Magic", "Land", "Quest", "Party"];

    /// <param name="create">Makes an item of a length in seconds.</param>
    protected List<T> Generate<T>(Func<int, T> create) where T : DataContentItem =>
    [
        .. Enumerable.Range(0, numberOfVideosToGenerate).Select(i =>
        {
            var item = create(Chance.Range(30, 300));
            item.Id = $"{i}";
            item.Title =
                $"{Chance.Pick(adjectives)} {Chance.Pick(nouns)}{(Chance.Value < 0.5f ? $" {Chance.Pick(suffixes)}" : "")}";
            item.IsCompleted = Chance.Value < chanceOfBeingCompleted;
            item.IsNew = Chance.Value < chanceOfBeingNew;
            item.InteractionCount = Chance.Range(0, 1000);
            return item;
        }),
    ];
}

[Scene]
public sealed class MockDataVideo : MockDataMedia
{
    public List<DataVideo> GenerateMockData() => Generate(seconds => new DataVideo { TotalDuration = seconds });
}

[Scene]
public sealed class MockDataAudioBook : MockDataMedia
{
    public List<DataAudioBook> GenerateMockData() => Generate(seconds =>
        new DataAudioBook { TotalDuration = seconds * 1000, Level = Chance.Pick(Enum.GetValues<AudioBookLevel>()[1..]) });
}

[Scene]
public sealed class MockDataLesson
{
    public int numberOfLessonsPerType = 100;

    public List<DataLesson> GenerateMockData() =>
    [
        .. Generate(LessonType.PivranPhonics, "Phonics", levels: 3, completedAbove: 0.7f),
        .. Generate(LessonType.ReadingComprehension, "Reading", levels: 4, completedAbove: 0.6f),
    ];

    IEnumerable<DataLesson> Generate(LessonType type, string name, int levels, float completedAbove)
    {
        for (var i = 0; i < numberOfLessonsPerType; i++)
        {
            yield return new()
            {
                Id = $"{name.ToLowerInvariant()}_{i}",
                Title = $"{name} Lesson {i + 1}",
                Type = type,
                Level = i % levels,
                OrderInLevel = i,
                IsCompleted = Chance.Value > completedAbove,
            };
        }
    }
}

[Scene]
public sealed class MockDataUserAccount
{
    public List<DataUserAccount> DataUserAccount = [];
}

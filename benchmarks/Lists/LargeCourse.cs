/*
 * Fills a database with generated rows for the list benchmarks. Fill creates the tables, then the
 * content, then each child's progress, which refers to content by id. Ids run from 1 without gaps
 * in most tables, so the helpers can pick a valid reference by drawing a number up to the row
 * count. Text, references and flags come from the seeded Chance, while dates count back from the
 * current Clock.
 */
using Pivran.Data;
using Pivran.Data.Models.ORM;
using Pivran.Game.SyncSystem.Core;

namespace Pivran.Benchmarks;

/// <summary>A very large course, and three children who have used it every day for a year.</summary>
static class LargeCourse
{
    public const int Stories = 10_000, Lessons = 5_000, Activities = 40_000, Videos = 2_000, AudioBooks = 2_000;
    /// <summary>
    /// Story levels have the ids 4 to 17 and lesson levels 1 to 6. Queries for a level must stay
    /// within these to find rows.
    /// </summary>
    public const int Children = 3, Categories = 20, FirstStoryLevel = 4, StoryLevels = 14, LessonLevels = 6;

    const int Days = 365, SecondsPerDay = 86_400;

    static readonly string[] Words = "red little happy fox cat moon garden boat apple friend rain school".Split();

    /// <summary>
    /// Tables and rows are written in a single transaction, not in one for each insert.
    /// </summary>
    public static void Fill(SqlManager database) => database.RunInTransaction(() =>
    {
        // The fixed seed makes the draws repeatable, but they depend on their order: one more draw
        // anywhere changes the rows that follow.
        Chance.Seed(1);
        foreach (var table in ContentTables.All) database.CreateTable(table);
        SyncDataManager.Instance.Initialize();
        FillContent(database);
        for (var child = 1; child <= Children; child++) FillProgress(database, child);
    });

    static void FillContent(SqlManager database)
    {
        database.InsertAll(Many(Categories, id => new Category { id = id, name = Title(), iconPath = $"{id}.png" }));
        database.InsertAll(Many(300, id => new Author { id = id, name = Title() }));
        database.InsertAll(Many(70, id => new Data.Models.ORM.Game { id = id, name = Title() }));
        // The integer division puts n = 1 to 3 in group 0, 4 to 7 in group 1, 8 to 11 in group 2
        // and 12 to 14 in group 3.
        database.InsertAll(Many(StoryLevels, n => new StoryLevel { id = FirstStoryLevel + n - 1, groupId = n / 4 }));
        database.InsertAll(Many(LessonLevels, id => new LessonLevel { id = id, orderBy = id }));
        database.InsertAll(Many(100, id => new InteractiveVideo { id = id, name = Title(), orderBy = id }));

        // A shuffled 0 to 9,999 gives each story a position of its own that is unrelated to its
        // id, so sorting by orderBy differs from sorting by id.
        var order = Chance.Shuffled(Enumerable.Range(0, Stories));
        // The remainder spreads the stories evenly over the levels: story 13 gets level 17, and
        // story 14 starts again at level 4.
        database.InsertAll(Many(Stories, id => new Story
        {
            id = id, storyId = id, name = Title(), description = Text(40), coverPath = $"{id}.png", fileBundle = $"{id}.bundle",
            writentAuthorId = Any(300), illustratedAuthorId = Any(300), levelId = FirstStoryLevel + id % StoryLevels,
            categoryId = Any(Categories), orderBy = order[id - 1], type = Any(7), datePublish = WithinDays(1000),
            isDownloaded = Any(10) == 1,
            syncData = """[{"w":"Red","s":0,"e":400,"ts":0,"te":2},{"w":"fox","s":400,"e":900,"ts":4,"te":6}]""",
        }));
        database.InsertAll(Many(Lessons, id => new Lesson
        {
            id = id, name = Title(), description = Text(20), levelId = 1 + id % LessonLevels, orderBy = id,
            thumbPath = $"{id}.png",
        }));
        // Half of the activities go to stories and half to lessons. The remainder deals them out
        // in turn, so each story gets 20,000 / 10,000 = 2 and each lesson 20,000 / 5,000 = 4.
        database.InsertAll(Many(Activities / 2, id => Activity<StoryActivity>(id, 1 + id % Stories)));
        database.InsertAll(Many(Activities / 2, id => Activity<LessonActivity>(id, 1 + id % Lessons)));
        database.InsertAll(Many(Videos, id => new Video
        {
            id = id, name = Title(), categoryId = Any(Categories), videoPath = $"{id}.mp4", datePublish = WithinDays(1000),
        }));
        // The levels are 46, 47 and 48, and the list of one level asks for 47.
        database.InsertAll(Many(AudioBooks, id => new AudioBook
        {
            id = id, audioBookId = id, name = Title(), content = Text(400), levelId = 46 + id % 3, categoryId = Any(Categories),
            datePublish = WithinDays(1000), isDownloaded = Any(10) == 1,
        }));
    }

    /// <summary>Every day five stories, three lessons, two videos and an audio book.</summary>
    static void FillProgress(SqlManager database, int child)
    {
        // Makes 5 * 365 = 1,825 rows, each for a different story. About nine in ten are marked as
        // listened to, and one in ten as a favourite.
        database.InsertAll(Some(Stories, 5 * Days).Select(id => new StoryProgress
        {
            storyId = id, profileId = child, isListening = Any(10) > 1, isFavorite = Any(10) == 1, actsLearned = "[1,2]",
            updatedAt = WithinDays(Days),
        }));
        database.InsertAll(Some(Lessons, 3 * Days).Select(id =>
            new LessonProgress { lessonId = id, profileId = child, isCompleted = Any(10) > 1, actsLearned = "[1,2,3]" }));
        database.InsertAll(Some(Videos, 2 * Days).Select(id =>
            new VideoProgress { videoId = id, profileId = child, isCompleted = true, updatedAt = WithinDays(Days) }));
        database.InsertAll(Some(AudioBooks, Days).Select(id => new AudioBookProgress
        {
            audioBookId = id, profileId = child, isCompleted = true, isFavorite = Any(5) == 1, updatedAt = WithinDays(Days),
        }));
    }

    static T Activity<T>(int id, int owner) where T : Activity, new() =>
        new() { activityId = id, lessonId = owner, gameId = Any(70), type = 1, orderBy = id, urlDownload = $"{id}.zip" };

    /// <summary>
    /// Lazy: make runs only while the result is enumerated, so a second enumeration would draw new
    /// random values.
    /// </summary>
    static IEnumerable<T> Many<T>(int count, Func<int, T> make) => Enumerable.Range(1, count).Select(make);

    /// <summary>
    /// Gives distinct ids, so a child gets no second progress row for the same item. A count above
    /// the number of ids would yield just that many.
    /// </summary>
    static IEnumerable<int> Some(int of, int count) => Chance.Shuffled(Enumerable.Range(1, of)).Take(count);

    static int Any(int upTo) => Chance.Range(1, upTo + 1);

    /// <summary>
    /// Gives a moment at least one second ago. The product is an int, so days must not exceed
    /// 24,855.
    /// </summary>
    static long WithinDays(int days) => Clock.UnixSeconds - Any(days * SecondsPerDay);

    static string Title() => Text(4);

    /// <summary>
    /// Draws with repetition from twelve words. A title of four has \"fox\" in it about 29 times in
    /// 100, which the searches for that word rely on.
    /// </summary>
    static string Text(int words) => string.Join(' ', Many(words, _ => Chance.Pick(Words)));
}

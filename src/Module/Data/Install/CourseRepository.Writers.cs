using Pivran.Data.Models.DTO;

namespace Pivran.Data.CourseInstall;

using Pivran.Data.Models.ORM;

// Each file replaces its tables whole. Only the flags of downloads and the activities of other stories outlive that.
public sealed partial class CourseRepository
{
    const int IdsPerStatement = 200;

    void ProcessDataType(object? root, int courseId)
    {
        switch (root)
        {
            case CategoryCollectionDto file: Shared("Categories", () => ProcessCategories(file)); break;
            case AuthorCollectionDto file: Shared("Authors", () => ProcessAuthors(file)); break;
            case StoryLevelCollectionDto file: Shared("Story Levels", () => ProcessStoryLevels(file)); break;
            case StoryCollectionDto file when IsReadingChallengeCourse(courseId): ProcessReadingChallengeStories(file); break;
            case StoryCollectionDto file: ProcessStories(file); break;
            case LessonLevelCollectionDto file: Shared("Lesson Levels", () => ProcessLessonLevels(file)); break;
            case LessonCollectionDto file: Shared("Lessons", () => ProcessLessons(file), " và LessonActivities"); break;
            case VideoStoryCollectionDto file: Shared("Videos", () => ProcessVideos(file)); break;
            case AudioBookLevelCollectionDto file: Shared("AudioBook Levels", () => ProcessAudioBookLevels(file)); break;
            case AudioBookCollectionDto file: Shared("AudioBooks", () => ProcessAudioBooks(file)); break;
            case GameCollectionDto file: Shared("Games", () => ProcessGames(file)); break;
            case InteractiveVideoCollectionDto file: Shared("InteractiveVideos", () => ProcessInteractiveVideos(file)); break;
        }

        // Both courses use these tables, and the main one fills them.
        void Shared(string name, Action write, string alongWith = "")
        {
            if (IsReadingChallengeCourse(courseId))
            {
                DebugPivran.Log(() => $"Bỏ qua cập nhật {name} cho Reading Challenge (dùng chung bảng).");
                return;
            }

            DebugPivran.Log(() => $"Đang cập nhật {name}{alongWith}...");
            write();
        }
    }

    void ProcessCategories(CategoryCollectionDto file) => Replace(Whole(file.List).Select(entry => new Category(entry)));

    void ProcessAuthors(AuthorCollectionDto file) => Replace(Whole(file.List).Select(entry => new Author(entry)));

    void ProcessVideos(VideoStoryCollectionDto file) => Replace(Whole(file.List).Select(entry => new Video(entry)));

    void ProcessGames(GameCollectionDto file) => Replace(Whole(file.List).Select(entry => new Game(entry)));

    void ProcessInteractiveVideos(InteractiveVideoCollectionDto file) =>
        Replace(Whole(file.List).Select(entry => new InteractiveVideo(entry)));

    void ProcessStoryLevels(StoryLevelCollectionDto file)
    {
        Replace(Whole(file.List).Select(group => new StoryLevelGroup(group)));
        Replace(Whole(file.List).SelectMany(group => group.Levels ?? [], (group, level) => new StoryLevel(level, group.Id)));
    }

    void ProcessLessonLevels(LessonLevelCollectionDto file)
    {
        Replace(Whole(file.List).Select(group => new LessonLevelGroup(group)));
        Replace(Whole(file.List).SelectMany(group => group.Levels ?? [], (group, level) => new LessonLevel(level, group.Id)));
    }

    void ProcessAudioBookLevels(AudioBookLevelCollectionDto file)
    {
        Replace(Whole(file.List).Select(group => new AudioBookLevelGroup(group)));
        Replace(Whole(file.List).SelectMany(group => group.Levels ?? [], (group, level) => new AudioBookLevel(level, group.Id)));
    }

    void ProcessAudioBooks(AudioBookCollectionDto file)
    {
        var kept = Downloaded<AudioBook>();
        Replace(Whole(file.List).Select(book => new AudioBook(book) { isDownloaded = kept.Contains((book.Id, book.Version)) }));
    }

    /// <summary>Every update puts the plain stories into a new order; the animated ones follow as the file lists them.</summary>
    void ProcessStories(StoryCollectionDto file)
    {
        DebugPivran.Log(() => "Đang cập nhật Stories và StoryActivities...");
        if (file.ListSpine is { Count: > 0 and var count })
            DebugPivran.Log(() => $"Đang gộp {count} truyện Spine vào bảng Story...");

        var stories = Merged(file.List, file.ListSpine, story => story.Id, "story");
        int[] order = [.. Enumerable.Range(0, Whole(file.List).Count)];
        shuffler.Shuffle(order);

        var kept = Downloaded<Story>();
        Replace(stories.Select(story => new Story(story.Entry, story.Place < order.Length ? order[story.Place] : story.Place)
        {
            isDownloaded = kept.Contains((story.Entry.Id, story.Entry.Version)),
        }));
        ReplaceActivitiesOf(stories.ConvertAll(story => story.Entry));
    }

    void ProcessReadingChallengeStories(StoryCollectionDto file)
    {
        DebugPivran.Log(() => "Đang cập nhật Reading Challenge Stories...");
        var stories = Whole(file.List);
        var kept = Downloaded<ReadingChallengeStory>();
        Replace(stories.Select(story =>
            new ReadingChallengeStory(story, story.OrderBy) { isDownloaded = kept.Contains((story.Id, story.Version)) }));
        ReplaceActivitiesOf(stories);
    }

    void ProcessLessons(LessonCollectionDto file)
    {
        if (file.ListSpine is { Count: > 0 and var count })
            DebugPivran.Log(() => $"Đang gộp {count} lesson Spine vào bảng Lesson...");

        var lessons = Merged(file.List, file.ListSpine, lesson => lesson.Id, "lesson").ConvertAll(lesson => lesson.Entry);
        var kept = Downloaded<Lesson>();
        Replace(lessons.Select(lesson => new Lesson(lesson) { isDownloaded = kept.Contains((lesson.Id, lesson.Version)) }));
        Replace(lessons.SelectMany(lesson => lesson.Activity ?? [], (_, activity) => new LessonActivity(activity)));
    }

    /// <summary>The stories of both courses keep their activities in one table, so only those of the named ones go.</summary>
    void ReplaceActivitiesOf(List<StoryDto> stories)
    {
        foreach (var ids in stories.Select(story => (object?)story.Id).Chunk(IdsPerStatement))
            database.Execute($"DELETE FROM StoryActivity WHERE lessonId IN ({string.Join(',', ids.Select(_ => '?'))})", ids);

        database.InsertAll(stories.SelectMany(story => story.Activity ?? [], (_, activity) => new StoryActivity(activity)));
    }

    void Replace<TRow>(IEnumerable<TRow> rows)
    {
        database.Execute("DELETE FROM " + typeof(TRow).Name);
        database.InsertAll(rows);
    }

    /// <summary>What lies on this device. A download is good only for the very version that it was made of.</summary>
    HashSet<(int Id, int Version)> Downloaded<TRow>() =>
    [
        .. database.QueryGeneric("SELECT id, version FROM " + typeof(TRow).Name + " WHERE isDownloaded")
            .Select(row => (row.SafeInt("id"), row.SafeInt("version"))),
    ];

    /// <summary>The plain entries, then those with skeletal animation whose id is still free. Gaps keep their place.</summary>
    static List<(int Place, T Entry)> Merged<T>(List<T>? list, List<T?>? spine, Func<T, int> idOf, string kind) where T : class
    {
        var plain = Whole(list);
        var taken = plain.Select(idOf).ToHashSet();
        List<(int, T)> merged = [.. plain.Index()];
        foreach (var (index, entry) in (spine ?? []).Index())
        {
            if (entry == null) continue;

            if (taken.Add(idOf(entry))) merged.Add((plain.Count + index, entry));
            else DebugPivran.Log(() => $"Skipping the repeated Spine {kind} with id {idOf(entry)}.");
        }

        return merged;
    }

    static List<T> Whole<T>(List<T>? list) => list != null && list.TrueForAll(entry => entry != null)
        ? list
        : throw new InvalidDataException($"The list of {typeof(T).Name} is missing or has an empty entry.");
}

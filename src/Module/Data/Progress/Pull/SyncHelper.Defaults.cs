using Pivran.Game.Helper;
using Pivran.Game.Model.SyncData;

namespace Pivran.Game.SyncSystem.Core;

public sealed partial class SyncHelper
{
    public const int DEFAULT_STORY_LEVEL = 4;

    const string DEFAULT_MODEL = "story";
    const string DEFAULT_STORY = "1519597";
    const int DEFAULT_AUDIO_BOOK_LEVEL = 47;
    const string DEFAULT_AUDIO_BOOK = "1522110";
    const int DEFAULT_LESSON_LEVEL = 40;
    const string DEFAULT_VIDEO = "1522583";

    static Dictionary<string, string?> DefaultLessons => new()
    {
        ["40"] = "1520036", ["41"] = "1519805", ["42"] = "1520093", ["43"] = "1519647", ["44"] = "1520601", ["45"] = "1520200",
    };

    /// <summary>Where a child starts of whom the server knows nothing.</summary>
    public SyncData GetDefaultSyncData() => new()
    {
        CurrentModel = DEFAULT_MODEL,
        Model = new()
        {
            Story = new() { CurrentLevel = DEFAULT_STORY_LEVEL, CurrentLessonId = DEFAULT_STORY },
            ReadingChallenge = new() { CurrentLevel = DEFAULT_STORY_LEVEL, CurrentLessonId = DEFAULT_STORY },
            AudioBook = new() { CurrentLevel = DEFAULT_AUDIO_BOOK_LEVEL, CurrentLessonId = DEFAULT_AUDIO_BOOK },
            Lesson = new() { CurrentLevel = DEFAULT_LESSON_LEVEL, CurrentLessonId = DefaultLessons },
            Video = new() { CurrentLessonId = DEFAULT_VIDEO },
        },
    };

    public Dictionary<string, object?> GetDefaultValuesDebugInfo() => new()
    {
        ["DefaultCurrentModel"] = DEFAULT_MODEL,
        ["DefaultVersion"] = GetDefaultSyncData().Version,
        ["DefaultStoryCurrentLevel"] = DEFAULT_STORY_LEVEL,
        ["DefaultStoryCurrentLessonId"] = DEFAULT_STORY,
        ["DefaultAudioBookCurrentLevel"] = DEFAULT_AUDIO_BOOK_LEVEL,
        ["DefaultAudioBookCurrentLessonId"] = DEFAULT_AUDIO_BOOK,
        ["DefaultLessonCurrentLevel"] = DEFAULT_LESSON_LEVEL,
        ["DefaultLessonMappingsCount"] = DefaultLessons.Count,
        ["DefaultLessonMappings"] = DefaultLessons,
        ["DefaultVideoCurrentLessonId"] = DEFAULT_VIDEO,
    };

    /// <summary>Fills the gaps of an answer. The profile is the one that was asked for: another may be active by now.</summary>
    public void ApplyDefaultValues(string profileId, SyncData answer)
    {
        // A level that is stored is where the child stands: the built-in one is only for a child that has none.
        var defaults = GetDefaultSyncData().Model!;
        defaults.Story!.CurrentLevel = Stored(SyncPrefsKeys.GetStoryCurrentLevelKey, DEFAULT_STORY_LEVEL);
        defaults.AudioBook!.CurrentLevel = Stored(SyncPrefsKeys.GetAudioBookCurrentLevelKey, DEFAULT_AUDIO_BOOK_LEVEL);
        defaults.Lesson!.CurrentLevel = Stored(SyncPrefsKeys.GetLessonCurrentLevelKey, DEFAULT_LESSON_LEVEL);

        answer.CurrentModel = Text(answer.CurrentModel, DEFAULT_MODEL, "current model");
        if (answer.Model is not { } model)
        {
            answer.Model = Whole(defaults, "model");
            return;
        }

        var story = model.Story ??= Whole(defaults.Story, "story");
        var localLevel = Stored(SyncPrefsKeys.GetStoryCurrentLocalLevelIdKey, defaults.Story.CurrentLevel);
        story.CurrentLevel = Level(story.CurrentLevel, localLevel, "local story");
        story.CurrentLessonId = Text(story.CurrentLessonId, DEFAULT_STORY, "story current lesson ID");

        var challenge = model.ReadingChallenge ??= Whole(defaults.ReadingChallenge!, "reading challenge story");
        challenge.CurrentLevel = Level(challenge.CurrentLevel, DEFAULT_STORY_LEVEL, "default reading challenge story");
        challenge.CurrentLessonId = Text(challenge.CurrentLessonId, DEFAULT_STORY, "reading challenge story current lesson ID");

        var audioBook = model.AudioBook ??= Whole(defaults.AudioBook, "audiobook");
        audioBook.CurrentLevel = Level(audioBook.CurrentLevel, defaults.AudioBook.CurrentLevel, "default audiobook");
        audioBook.CurrentLessonId = Text(audioBook.CurrentLessonId, DEFAULT_AUDIO_BOOK, "audiobook current lesson ID");

        var lesson = model.Lesson ??= Whole(defaults.Lesson, "lesson");
        lesson.CurrentLevel = Level(lesson.CurrentLevel, defaults.Lesson.CurrentLevel, "default lesson");
        if (lesson.CurrentLessonId is not { Count: > 0 })
            lesson.CurrentLessonId =
                Applied(DefaultLessons, $"default lesson current lesson ID mappings: {DefaultLessons.Count} entries");

        var video = model.Video ??= Whole(defaults.Video!, "video");
        video.CurrentLessonId = Text(video.CurrentLessonId, DEFAULT_VIDEO, "video current lesson ID");
        DebugPivran.Log(() => "Applied all default values to SyncData using centralized default data");

        int Stored(Func<string, string> key, int fallback) => SimpleStorageHelper.GetIntegerForKey(key(profileId), fallback);

        static T Whole<T>(T fallback, string name) => Applied(fallback, $"complete default {name} data");

        static int Level(int level, int fallback, string name) =>
            level > 0 ? level : Applied(fallback, $"{name} current level: {fallback}");

        static string Text(string? text, string fallback, string name) =>
            string.IsNullOrEmpty(text) ? Applied(fallback, $"default {name}: {fallback}") : text;

        static T Applied<T>(T value, string what)
        {
            DebugPivran.Log(() => $"Applied {what}");
            return value;
        }
    }

    /// <summary>Stores where the child stands in each feature but the reading challenge. A gap leaves the stored value.</summary>
    public void SaveCurrentValuesToPrefs(string profileId, SyncData answer)
    {
        if (answer.Model is not { } model) return;

        SaveLevel("story", SyncPrefsKeys.GetStoryCurrentLevelKey, model.Story?.CurrentLevel);
        SaveItem("story", SyncPrefsKeys.GetStoryCurrentLessonIdKey, model.Story?.CurrentLessonId);
        SaveLevel("audio book", SyncPrefsKeys.GetAudioBookCurrentLevelKey, model.AudioBook?.CurrentLevel);
        SaveItem("audio book", SyncPrefsKeys.GetAudioBookCurrentLessonIdKey, model.AudioBook?.CurrentLessonId);
        SaveLevel("lesson", SyncPrefsKeys.GetLessonCurrentLevelKey, model.Lesson?.CurrentLevel);
        Attempt.To("Error processing lesson current_lesson_id: ", SaveLessons);
        SaveItem("video", SyncPrefsKeys.GetVideoCurrentLessonIdKey, model.Video?.CurrentLessonId);

        void SaveLevel(string feature, Func<string, string> key, int? level)
        {
            if (level is not > 0) return;

            SimpleStorageHelper.SetIntegerForKey(key(profileId), level.Value);
            DebugPivran.Log(() => $"Saved {feature} current level: {level} for profile {profileId}");
        }

        void SaveItem(string feature, Func<string, string> key, string? itemId)
        {
            if (string.IsNullOrEmpty(itemId)) return;

            SimpleStorageHelper.SetStringForKey(key(profileId), itemId);
            DebugPivran.Log(() => $"Saved {feature} current lesson ID: {itemId} for profile {profileId}");
        }

        void SaveLessons()
        {
            foreach (var (level, lesson) in model.Lesson?.CurrentLessonId ?? [])
            {
                if (!int.TryParse(lesson, out var lessonId)) continue;

                var key = SyncPrefsKeys.GetLessonCurrentLessonIdKey(int.Parse(level), profileId);
                SimpleStorageHelper.SetIntegerForKey(key, lessonId);
                DebugPivran.Log(() => $"Saved lesson current lesson ID: {lessonId} for level {level} and profile {profileId}");
            }
        }
    }
}

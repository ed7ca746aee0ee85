using Newtonsoft.Json;
using Pivran.Data.Models.DTO;
using Pivran.Game.Helper;
using static Pivran.Config.StaticStorage.CourseInstall;

namespace Pivran.Data.CourseInstall;

/// <summary>One file of a course bundle: its root record, its name, and the base of the key of its installed version.</summary>
public sealed record DataTypeConfig(Type DtoType, string AssetName, string LocalVersionKey);

/// <summary>Finds the files of a bundle whose version is above the installed one.</summary>
public sealed class CourseUpdatePlanner
{
    /// <summary>The version of a file that was never installed.</summary>
    internal const int NoVersion = -1;

    /// <summary>In the order in which the files are written.</summary>
    internal static readonly OrderedDictionary<TYPE_DATA, DataTypeConfig> dataTypeConfigurations = new()
    {
        [TYPE_DATA.CATEGORY] = new(typeof(CategoryCollectionDto), "categories.json", "categories_version"),
        [TYPE_DATA.AUTHOR] = new(typeof(AuthorCollectionDto), "authors.json", "authors_version"),
        [TYPE_DATA.STORY_LEVEL] = new(typeof(StoryLevelCollectionDto), "story_group_levels.json", "course_version_story_level"),
        [TYPE_DATA.STORY] = new(typeof(StoryCollectionDto), "stories.json", "stories_version"),
        [TYPE_DATA.LESSON_LEVEL] =
            new(typeof(LessonLevelCollectionDto), "lesson_group_levels.json", "course_version_lesson_level"),
        [TYPE_DATA.LESSON] = new(typeof(LessonCollectionDto), "lessons.json", "lessons_version"),
        [TYPE_DATA.VIDEO] = new(typeof(VideoStoryCollectionDto), "video_stories.json", "video_stories_version"),
        [TYPE_DATA.AUDIO_BOOK_LEVEL] =
            new(typeof(AudioBookLevelCollectionDto), "audio_book_group_levels.json", "course_version_audio_book_level"),
        [TYPE_DATA.AUDIO_BOOK] = new(typeof(AudioBookCollectionDto), "audio_books.json", "audio_books_version"),
        [TYPE_DATA.GAME] = new(typeof(GameCollectionDto), "games.json", "game_version"),
        [TYPE_DATA.INTERACTIVE_VIDEO] =
            new(typeof(InteractiveVideoCollectionDto), "interactive_videos.json", "interactive_videos_version"),
    };

    /// <summary>Null without a bundle. The files are parsed on a worker; one that cannot be fails the whole plan.</summary>
    public async Task<DatabaseUpdatePlan?> CreateUpdatePlan(AssetContainer? bundle, int courseId)
    {
        if (bundle == null) return null;

        var files = await Worker.Run(() =>
            dataTypeConfigurations.Values.Select(file => MapDataFromBundle(bundle, file.AssetName, file.DtoType)).ToList());

        var plan = new DatabaseUpdatePlan(courseId);
        foreach (var ((type, config), root) in dataTypeConfigurations.Zip(files))
        {
            var key = VersionKey(type, courseId);
            if (root is not IVersionedDto file || SimpleStorageHelper.GetIntegerForKey(key, NoVersion) >= file.Version) continue;

            DebugPivran.Log(() => $"Phát hiện phiên bản mới cho {type} (course {courseId}). Preparing to update.");
            plan.ItemsToUpsert[config.DtoType] = file;
            plan.NewVersions[key] = file.Version;
        }

        return plan;
    }

    /// <summary>Null when the bundle has no such file.</summary>
    public static object? MapDataFromBundle(AssetContainer bundle, string assetName, Type dtoType)
    {
        if (bundle.Load<TextAsset>(assetName) is { } file) return JsonConvert.DeserializeObject(file.Text, dtoType);

        // Were a damaged file passed over like a missing one, the course would count as installed without it.
        if (bundle.Contains(assetName)) throw new InvalidDataException($"The file '{assetName}' of the bundle is damaged.");

        DebugPivran.LogError(() => $"The file '{assetName}' is missing from the bundle.");
        return null;
    }

    internal static string VersionKey(TYPE_DATA type, int courseId) =>
        GetDataVersionKey(dataTypeConfigurations[type].LocalVersionKey, courseId);

    /// <summary>
    /// Has every course fetched again and these of its files written anew. It is on the disk when this returns, so call it
    /// before the tables lose anything: a version must never promise more than they hold.
    /// </summary>
    public static void Invalidate(IEnumerable<TYPE_DATA> types)
    {
        foreach (var courseId in COURSE_IDS)
        {
            foreach (var key in types.Select(type => VersionKey(type, courseId)).Append(GetCourseVersionKey(courseId)))
                SimpleStorageHelper.SetIntegerForKey(key, NoVersion);
        }

        SimpleStorageHelper.SetBoolForKey(LostDownloadFlagsKey, true);
        Preferences.Save();
    }
}

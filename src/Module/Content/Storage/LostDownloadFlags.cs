using Pivran.Data.Models.ORM;
using Pivran.DataRepository;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Story;
using Pivran.Service.Helper;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

/// <summary>
/// A lost table takes the flags of downloads with it. What still lies on the disk gets them back, so that nobody has to download
/// it again: only what is whole, and of the version that the course names now.
/// </summary>
public static class LostDownloadFlags
{
    const string Tag = "[LostDownloadFlags]";

    static readonly TaggedLog log = new(Tag);

    static DataRepositoryHelper Database => DataRepositoryHelper.Instance;

    /// <summary>After a course update that followed a loss. It reads every download: not for the main thread.</summary>
    public static void Restore()
    {
        if (!SimpleStorageHelper.GetBoolForKey(CourseInstall.LostDownloadFlagsKey))
            return;

        var isDone = Attempt.To($"{Tag} The downloads could not be looked through: ", () =>
        {
            // Lessons and stories need their games.
            Restore<GameData>(IsWhole, game => Database.UpdateGameDataDownloadStatus(game.gameId, true));
            Restore<Lesson>(IsWhole, lesson => Database.UpdateDownloadStatus(ContentType.Lesson, lesson.id, true));
            Restore<Story>(IsWhole, story => Database.UpdateDownloadStatus(ContentType.Story, story.id, true));
            Restore<ReadingChallengeStory>(
                IsWhole, story => Database.UpdateReadingChallengeStoryDownloadStatus(story.id, true));
            Restore<AudioBook>(IsWhole, book => Database.UpdateDownloadStatus(ContentType.AudioBook, book.id, true));
        });
        if (isDone)
            SimpleStorageHelper.DeleteKey(CourseInstall.LostDownloadFlagsKey);
    }

    static void Restore<TRow>(Predicate<TRow> isWhole, Action<TRow> setFlag) where TRow : new()
    {
        var whole = DatabaseHelper.Instance.SQLManager.Table<TRow>()
            .FindAll(row => Attempt.Or(false, $"{Tag} A {typeof(TRow).Name} cannot be read: ", () => isWhole(row)));
        whole.ForEach(setFlag);
        log.Info($"{whole.Count} downloads of {typeof(TRow).Name} are on the disk");
    }

    static bool IsWhole(GameData game) => AssetContainer.IsIntact(GameDataDownloadManager.ZipPath(game));

    static bool IsWhole(Lesson lesson) =>
        Database.GetActivitiesByLessonId(lesson.id).activities is { Count: > 0 } activities
        && activities.TrueForAll(activity => activity.GetStoryData() is { } story
            ? HasBook(story.StoryId, story.FileBundle, story.StoryInfo?.Type)
            : HasGame(activity, ActivityFolders.OfLessons));

    static bool IsWhole(StoryColumns story) =>
        HasBook(story.id, story.fileBundle, story.type)
        && Database.GetActivitiesByStoryId(story.id).activities
            .TrueForAll(activity => HasGame(activity, ActivityFolders.OfStories));

    static bool IsWhole(AudioBook book) => File.Exists(ContentFiles.Recording(book.audioPath));

    static bool HasBook(int storyId, string? fileBundle, int? type) =>
        ContentFiles.TryNamed(StoryDownload.Bundles, ContentFiles.LastName(fileBundle), out var bundle)
        && AssetContainer.IsIntact(bundle)
        && (type != (int)StoryType.Video || VideoStoryBundleHelper.GetSavedVideoPath(storyId) is not null);

    static bool HasGame(ActivityItem activity, ActivityFolders folders) =>
        Database.IsGameDownloaded(activity.gameId) && CourseShareDownloadManager.IsOnDevice(activity.downloadPath, folders);
}

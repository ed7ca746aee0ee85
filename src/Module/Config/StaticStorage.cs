using Pivran.Model;

namespace Pivran.Config;

/// <summary>Where downloaded content lies, the keys of what is installed, and the links that wait to be followed.</summary>
public static class StaticStorage
{
    public static class LessonDownload
    {
        public static string Root => Path.Combine(Folders.Persistent, "lessons");
        public static string Activitys => Path.Combine(Root, "activities");
        public static string ZipActivitys => Path.Combine(Activitys, "zips");
        public static string ExtractActivitys => Path.Combine(Activitys, "extracts");
        public static string Words => Path.Combine(Root, "words");
    }

    public static class StoryDownload
    {
        public static string Root => Path.Combine(Folders.Persistent, "story");
        public static string Bundles => Path.Combine(Root, "bundles");
        public static string Activitys => Path.Combine(Root, "activities");
        public static string ZipActivitys => Path.Combine(Activitys, "zips");
        public static string ExtractActivitys => Path.Combine(Activitys, "extracts");
        public static string Videos => Path.Combine(Root, "videos");
        public static string Words => Path.Combine(Root, "words");
        public static string GenStoryZips => Path.Combine(Root, "gen_story_zips");
    }

    public static class AudioBookDownload
    {
        public static string Root => Path.Combine(Folders.Persistent, "audiobooks");
        public static string AudioFiles => Path.Combine(Root, "audio");
    }

    public static class AIGenStoryTutorial
    {
        public static string Root => Path.Combine(Folders.Persistent, "ai_gen_story_tutorial");
        public static string Videos => Path.Combine(Root, "videos");
    }

    public static class Activity
    {
        public const string NAME_FILE_LIST_WORD = "list_word.json";
    }

    public static class CourseInstall
    {
        public enum TYPE_DATA
        {
            CATEGORY = 2,
            AUTHOR = 3,
            STORY = 4,
            LESSON = 5,
            VIDEO = 6,
            AUDIO_BOOK = 7,
            STORY_LEVEL = 8,
            LESSON_LEVEL = 9,
            AUDIO_BOOK_LEVEL = 10,
            GAME = 11,
            INTERACTIVE_VIDEO = 12,
        }

        /// <summary>The course of the library. Its keys and its folder carry no course id.</summary>
        public const int DefaultCourseId = 205;
        public const int ReadingChallengeCourseId = 207;

        /// <summary>Set from a loss of tables until their downloads have been found on the disk again.</summary>
        public const string LostDownloadFlagsKey = "download_flags_lost";

        public static readonly IReadOnlyList<int> COURSE_IDS = [DefaultCourseId, ReadingChallengeCourseId];

        public static string GetCourseVersionKey(int courseId) => GetDataVersionKey("CourseInstall_version", courseId);

        public static string GetDataVersionKey(string baseKey, int courseId) => baseKey + Suffix(courseId);

        /// <summary>The course's download folder, to be appended to the persistent folder as it is.</summary>
        public static string GetRelativePath(int courseId) => $"/zips/course_install{Suffix(courseId)}/";

        static string Suffix(int courseId) => courseId == DefaultCourseId ? "" : $"_{courseId}";
    }

    /// <summary>The preference keys of the reading streak.</summary>
    public static class Cashback
    {
        public const string RulesKey = "cashback_rules";

        public static string GetCashbackStreakKey(int profileId) => Key(profileId, "cashback_streak");
        public static string GetCashbackCompletionPopupShownKey(int profileId) =>
            Key(profileId, "cashback_completion_popup_shown");
        public static string GetCashbackCelebrationDueKey(int profileId) => Key(profileId, "cashback_celebration_due");
        public static string GetCashbackEndedPopupShownKey(int profileId) => Key(profileId, "cashback_ended_popup_shown");

        static string Key(int profileId, string name) => profileId < 1 ? name : $"{profileId}_{name}";
    }

    /// <summary>Where the host wants the child to go, kept until the boot's end or a story home can take him there.</summary>
    public static class DeepLinkStorage
    {
        public static int? StoryId { get; set; }
        public static int? ShareStoryId { get; set; }

        /// <summary>The first boot has ended: from now on the host's requests are followed at once.</summary>
        public static bool IsSystemInitialized { get; set; }
        public static string? DeepLinkType { get; set; }
        public static string? PendingDestination { get; set; }
        public static string? LastDestination { get; set; }
        public static AIGenStory? PendingAIGenStory { get; set; }

        static DeepLinkStorage() => Runtime.OnReset(() =>
        {
            StoryId = ShareStoryId = null;
            IsSystemInitialized = false;
            DeepLinkType = PendingDestination = LastDestination = null;
            PendingAIGenStory = null;
        });
    }
}

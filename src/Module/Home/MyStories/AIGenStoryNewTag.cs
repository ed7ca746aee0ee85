using System.Globalization;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Remembers which of its own stories an account has read. Until then, for a day, a story wears a badge.</summary>
public static class AIGenStoryNewTag
{
    const int MostIds = 100;

    static readonly TimeSpan NEW_DURATION = TimeSpan.FromHours(24);

    public static int ReadCount => GetReadStoryIds().Count;

    public static string LastReadStoryId => Preferences.GetString(LastReadKey);

    static string ReadKey => $"ai_gen_story_read_{UserData.UserID}";

    static string LastReadKey => $"ai_gen_story_last_read_{UserData.UserID}";

    /// <summary>The oldest first.</summary>
    public static List<string> GetReadStoryIds() =>
        [.. Preferences.GetString(ReadKey).Split(',', StringSplitOptions.RemoveEmptyEntries)];

    public static bool IsNew(DataAIGenStoryUi? story)
    {
        if (story is not { IsFinished: true } || story.UserId != $"{UserData.UserID}")
            return false;

        var madeAt = string.IsNullOrEmpty(story.CompletedAt) ? story.CreatedAt : story.CompletedAt;
        return DateTimeOffset.TryParse(madeAt, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var made)
            && Clock.UtcNow - made <= NEW_DURATION
            && !GetReadStoryIds().Contains(story.Id);
    }

    public static void MarkRead(string? storyId)
    {
        var read = GetReadStoryIds();
        if (string.IsNullOrEmpty(storyId) || read.Contains(storyId))
            return;

        Preferences.SetString(ReadKey, string.Join(',', read.Append(storyId).TakeLast(MostIds)));
        Preferences.SetString(LastReadKey, storyId);
        Preferences.Save();
        ObserverManager.TriggerEvent(new AIGenStoryReadChannel(storyId));
    }
}

using Pivran.Config;
using Pivran.Support;
using Pivran.Tracking;
using Pivran.User;

namespace Pivran.Manager.Home.AIStories;

/// <summary>Asks for feedback when the stories read reach a milestone: once for each, and at most once a run.</summary>
public static class AIGenStoryFeedbackPrompt
{
    const int NoUser = -1;

    static readonly TaggedLog log = new("[AIGenStoryFeedbackPrompt]");

    static bool hasShownThisSession;

    /// <summary>The user to whom <see cref="hasShownThisSession"/> refers.</summary>
    static int sessionUserId = NoUser;

    static AIGenStoryFeedbackPrompt() => Runtime.OnReset(() =>
    {
        hasShownThisSession = false;
        sessionUserId = NoUser;
    });

    /// <summary>The stories read since the user first met this epoch.</summary>
    public static int ReadCount => Math.Max(0, AIGenStoryNewTag.ReadCount - Preferences.GetInt(BaselineKey));

    static string BaselineKey => $"ai_gen_story_feedback_baseline_{UserData.UserID}_{AIGenStoryFeedbackConfig.Epoch}";

    static string ShownKey => $"ai_gen_story_feedback_shown_{UserData.UserID}_{AIGenStoryFeedbackConfig.Epoch}";

    public static void TryShow()
    {
        if (!AIGenStoryFeedbackConfig.IsEnabled)
            return;

        EnsureBaseline();
        if (HasShownThisSession())
            return;

        var readCount = ReadCount;
        var shown = ShownCounts();
        if (!AIGenStoryFeedbackConfig.IsMilestone(readCount) || shown.Contains(readCount))
            return;

        shown.Add(readCount);
        Preferences.SetString(ShownKey, string.Join(',', shown));
        Preferences.Save();
        hasShownThisSession = true;

        var storyId = AIGenStoryNewTag.LastReadStoryId;
        PopupHelper.Instance.ShowPopup<PopupAIGenStoryFeedback>(
            new() { ["prompt_no"] = shown.Count, ["read_count"] = readCount, ["story_id"] = storyId });
        EventTrackingHelper.Instance.PushEventAIGenStoryFeedbackView(
            shown.Count, readCount, AIGenStoryFeedbackConfig.Epoch, storyId);
    }

    /// <summary>A session ends when another user signs in.</summary>
    static bool HasShownThisSession()
    {
        if (sessionUserId != UserData.UserID)
        {
            sessionUserId = UserData.UserID;
            hasShownThisSession = false;
        }

        return hasShownThisSession;
    }

    static List<int> ShownCounts() =>
        [.. Preferences.GetString(ShownKey).Split(',').Where(entry => int.TryParse(entry, out _)).Select(int.Parse)];

    static void EnsureBaseline()
    {
        if (Preferences.Has(BaselineKey))
            return;

        var baseline = AIGenStoryNewTag.ReadCount;
        Preferences.SetInt(BaselineKey, baseline);
        Preferences.Save();
        log.Info($"Baseline for epoch {AIGenStoryFeedbackConfig.Epoch} set to {baseline}");
    }
}

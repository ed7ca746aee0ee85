/*
 * Reports what happens around AI-made stories, from entry points and tooltips through reading and
 * deletion to parents' feedback. Each public method names one event, turns its arguments into key
 * and value pairs, and passes them to Push with an optional label, action and value. Deletions go
 * to Both by default and the other events to Airbridge, unless the caller says otherwise. The two
 * story clicks share PushStoryClick, and the feedback events share the fields from Feedback, so a
 * change there reaches all of them.
 */
using System.Text.RegularExpressions;
using Pivran.Model.EventTracking;
using static Pivran.Model.EventTracking.EventTrackingType;

namespace Pivran.Tracking;

// The stories that a child makes with AI, and what the parent thinks of them.
public sealed partial class EventTrackingHelper
{
    /// <summary>
    /// Counted in UTF-16 units, so an emoji usually takes two or more.
    /// </summary>
    const int LongestComment = 200;

    public void PushEventAIGenStoryEntryView(string source, bool isComingSoon, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_entry_view", targets, [("source", source), ("is_coming_soon", isComingSoon)],
            label: isComingSoon ? "coming_soon" : "released");

    public void PushEventAIGenStoryTooltipView(bool isComingSoon, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_tooltip_view", targets, [("is_coming_soon", isComingSoon)]);

    public void PushEventAIGenStoryTooltipClick(string action, bool isComingSoon, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_tooltip_click", targets, [("action", action), ("is_coming_soon", isComingSoon)], label: action);

    public void PushEventAIGenStoryHomeView(string source, bool isComingSoon, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_home_view", targets, [("source", source), ("is_coming_soon", isComingSoon)], label: source);

    public void PushEventAIGenStoryClick(
        string? storyId, string? title, bool isComingSoon, EventTrackingType targets = Airbridge) =>
        PushStoryClick("qz_genai_story_click", storyId, title, isComingSoon, targets);

    public void PushEventAIGenStoryReadClick(
        string? storyId, string? title, bool isComingSoon, EventTrackingType targets = Airbridge) =>
        PushStoryClick("qz_genai_story_read_click", storyId, title, isComingSoon, targets);

    /// <summary>
    /// The label is the text "True" or "False". An empty error message is turned into null, so no
    /// error looks the same whichever of the two the caller passes.
    /// </summary>
    public void PushEventDeleteAIGenStory(
        bool success, string? errorMessage, int storiesCount, EventTrackingType targets = Both) =>
        Push("qz_genai_stories_deleted", targets, label: $"{success}", parameters:
            [("error_message", string.IsNullOrEmpty(errorMessage) ? null : errorMessage), ("stories_count", storiesCount)]);

    /// <summary>
    /// The action is "finished" whenever isFinished is set, whatever the percentage; otherwise it
    /// is a range from WatchBucket. An unfinished video at 60 percent sends the action "50_74" and
    /// the value 60.
    /// </summary>
    public void PushEventAIGenStoryTutorialVideo(
        string source, bool isFinished, int watchPercent, float timeSpent, bool isComingSoon,
        EventTrackingType targets = Airbridge) =>
        Push("qz_genai_tutorial_video", targets,
            [
                ("source", source), ("is_finished", isFinished), ("watch_percent", watchPercent), ("time_spent", timeSpent),
                ("is_coming_soon", isComingSoon),
            ],
            label: source, action: isFinished ? "finished" : WatchBucket(watchPercent), value: watchPercent);

    /// <summary>
    /// The label follows isCompleted alone, not readPercent, so the caller must keep the two in
    /// agreement.
    /// </summary>
    public void PushEventAIGenStorySampleStoryRead(
        string? storyId, string? title, int totalPages, int pagesRead, int readPercent, bool isCompleted, int timeSpent,
        EventTrackingType targets = Airbridge) =>
        Push("qz_genai_sample_story_read", targets,
            [
                ("story_id", storyId), ("story_title", title), ("total_pages", totalPages), ("pages_read", pagesRead),
                ("read_percent", readPercent), ("is_completed", isCompleted), ("time_spent", timeSpent),
            ],
            label: isCompleted ? "completed" : "incomplete", action: storyId, value: readPercent);

    public void PushEventAIGenStoryComingSoonNotifyView(string source, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_coming_soon_notify_view", targets, [("source", source)], label: source);

    /// <summary>
    /// The label joins the action and the checkbox: "close" with the box ticked gives
    /// "close_dont_show_again". "agree" stays as it is even then, and the tick is still visible in
    /// the dont_show_again parameter.
    /// </summary>
    public void PushEventAIGenStoryComingSoonNotifyClick(
        string action, bool dontShowAgain, string source, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_coming_soon_notify_click", targets,
            [("action", action), ("dont_show_again", dontShowAgain), ("source", source)],
            label: dontShowAgain && action != "agree" ? action + "_dont_show_again" : action, action: source);

    /// <summary>
    /// An earlier grant takes over the label, while the result parameter still carries what the
    /// caller passed.
    /// </summary>
    public void PushEventAIGenStoryComingSoonPermission(
        string result, bool alreadyGranted, string source, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_coming_soon_permission", targets,
            [("result", result), ("already_granted", alreadyGranted), ("source", source)],
            label: alreadyGranted ? "already_granted" : result, action: source);

    public void PushEventAIGenStoryFeedbackView(
        int promptNo, int readCount, int epoch, string? storyId, EventTrackingType targets = Airbridge) =>
        Push("qz_genai_story_feedback_view", targets, Feedback(promptNo, readCount, epoch, storyId));

    public void PushEventAIGenStoryFeedbackSubmit(
        string? verdict, IEnumerable<string?>? allReasonIds, IEnumerable<string>? selectedReasonIds, string? comment,
        int promptNo, int readCount, int epoch, string? storyId, EventTrackingType targets = Airbridge)
    {
        // Makes one flag for each offered reason, chosen or not: with "a" and "b" offered and "b"
        // selected, reason_a is false and reason_b is true. Null or empty IDs are dropped, a null
        // selection makes every flag false, and a selected ID that was not offered is not sent.
        // The selection is searched again for each reason, so it must allow repeated enumeration.
        var reasons =
            from id in allReasonIds ?? []
            where !string.IsNullOrEmpty(id)
            select ($"reason_{id}", (object?)(selectedReasonIds?.Contains(id) ?? false));
        // The spread below runs the query, so both ID lists are read during this call. A missing
        // verdict is sent as "" in the parameters but stays null in the label.
        Push("qz_genai_story_feedback_submit", targets, label: verdict, parameters:
        [
            .. Feedback(promptNo, readCount, epoch, storyId),
            ("verdict", verdict ?? ""), .. reasons, ("comment", Sanitize(comment)),
        ]);
    }

    /// <summary>
    /// Reports where the parent left the form. The verdict can be missing at that point, so it is
    /// sent as "", as is a missing step.
    /// </summary>
    public void PushEventAIGenStoryFeedbackSkip(
        string? step, string? verdict, int promptNo, int readCount, int epoch, string? storyId,
        EventTrackingType targets = Airbridge) =>
        Push("qz_genai_story_feedback_skip", targets, label: step, parameters:
            [.. Feedback(promptNo, readCount, epoch, storyId), ("step", step ?? ""), ("verdict", verdict ?? "")]);

    /// <summary>
    /// Shared by the two story clicks, which differ only in event name: the title becomes the label
    /// and the story ID the action.
    /// </summary>
    void PushStoryClick(string name, string? storyId, string? title, bool isComingSoon, EventTrackingType targets) =>
        Push(name, targets, [("story_id", storyId), ("story_title", title), ("is_coming_soon", isComingSoon)],
            label: title, action: storyId);

    /// <summary>
    /// The common start of the view, submit and skip events, which lets them be matched with one
    /// another. A missing story ID becomes "".
    /// </summary>
    static (string, object?)[] Feedback(int promptNo, int readCount, int epoch, string? storyId) =>
        [("prompt_no", promptNo), ("read_count", readCount), ("epoch", epoch), ("story_id", storyId ?? "")];

    /// <summary>
    /// The arms are tried from the top, so each needs only its lower bound: 74 falls to "50_74" and
    /// 75 gives "75_99". An unfinished video at 100 also lands in "75_99", and zero or less gives
    /// "0".
    /// </summary>
    static string WatchBucket(int percent) => percent switch
    {
        >= 75 => "75_99",
        >= 50 => "50_74",
        >= 25 => "25_49",
        >= 1 => "1_24",
        _ => "0",
    };

    /// <summary>Takes out what could be a telephone number, and cuts the rest without splitting an emoji.</summary>
    static string Sanitize(string? comment)
    {
        // Trimming comes after the removal, which can leave spaces at the ends, and the length is
        // measured last, so removed digits do not use up the limit.
        var text = LongNumber().Replace(comment ?? "", "").Trim();
        if (text.Length <= LongestComment)
            return text;

        // If the unit at index 199 is the first half of a surrogate pair, the cut moves to 199
        // units; otherwise 200 are kept. Cutting between the halves would leave an invalid
        // character at the end.
        return text[..(char.IsHighSurrogate(text[LongestComment - 1]) ? LongestComment - 1 : LongestComment)];
    }

    /// <summary>
    /// Matches an unbroken run of nine or more digits; a run of eight stays in the comment.
    /// </summary>
    [GeneratedRegex(@"\d{9,}")]
    private static partial Regex LongNumber();
}

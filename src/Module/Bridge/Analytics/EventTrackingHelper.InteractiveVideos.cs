/*
 * Reports the path through a life-skills series: opening it, choosing a video, meeting its
 * questions and finishing the video. Each method packs its arguments into parameters and calls
 * Push without a label, action or value, by default for Both targets. The video ID and question
 * order are what link a question's view to its answer or timeout, so callers must pass the same
 * pair each time.
 */
using Pivran.Model.EventTracking;
using static Pivran.Model.EventTracking.EventTrackingType;

namespace Pivran.Tracking;

// The life-skills videos and the questions inside them.
public sealed partial class EventTrackingHelper
{
    public void PushEventLifeSkillsSeriesView(
        int profileId, int seriesId, string sourceScreen, EventTrackingType targets = Both) =>
        Push("life_skills_series_view", targets,
            [("profile_id", profileId), ("series_id", seriesId), ("source_screen", sourceScreen)]);

    /// <summary>
    /// Carries the series and profile as well as the video; later events name only the video, so
    /// this one connects them to a series.
    /// </summary>
    public void PushEventLifeSkillsVideoSelect(
        int profileId, int seriesId, string? videoId, int videoOrder, EventTrackingType targets = Both) =>
        Push("life_skills_video_select", targets,
            [("profile_id", profileId), ("series_id", seriesId), ("video_id", videoId), ("video_order", videoOrder)]);

    /// <summary>
    /// Both counts are sent as the caller gives them, with no check that the answered ones are
    /// within those seen.
    /// </summary>
    public void PushEventLifeSkillsVideoComplete(
        string? videoId, int questionsSeen, int questionsAnswered, EventTrackingType targets = Both) =>
        Push("life_skills_video_complete", targets,
            [("video_id", videoId), ("questions_seen", questionsSeen), ("questions_answered", questionsAnswered)]);

    /// <summary>The timestamp is in Unix milliseconds.</summary>
    public void PushEventInteractiveQuestionView(
        string? videoId, int questionOrder, long timestamp, EventTrackingType targets = Both) =>
        Push("interactive_question_view", targets,
            [("video_id", videoId), ("question_order", questionOrder), ("timestamp", timestamp)]);

    /// <summary>
    /// The caller decides whether the option is correct; only the answer source is converted, from
    /// enum to event text.
    /// </summary>
    public void PushEventInteractiveAnswerSelect(
        string? videoId, int questionOrder, int optionId, bool isCorrect, AnswerSource answerSource,
        EventTrackingType targets = Both) =>
        Push("interactive_answer_select", targets,
        [
            ("video_id", videoId), ("question_order", questionOrder), ("option_id", optionId), ("is_correct", isCorrect),
            ("answer_source", answerSource.ToEventString()),
        ]);

    /// <summary>
    /// Has no option or correctness field, because no answer was chosen; the wait takes their
    /// place.
    /// </summary>
    public void PushEventInteractiveQuestionTimeout(
        string? videoId, int questionOrder, float waitTime, EventTrackingType targets = Both) =>
        Push("interactive_question_timeout", targets,
            [("video_id", videoId), ("question_order", questionOrder), ("wait_time", waitTime)]);
}

using static Pivran.Model.EventTracking.EventTrackingType;

namespace Pivran.Tracking;

// The ten-story reading challenge. Its events always go to both targets.
public sealed partial class EventTrackingHelper
{
    public void PushEventReadingChallengeClickIcon(string source) =>
        Push("qz_reading_challenge_click_icon", Both, [("source", source)]);

    public void PushEventReadingChallengeClickLesson(string? lessonId, string? storyId) =>
        Push("qz_reading_challenge_click_lesson", Both, [("lesson_id", lessonId), ("story_id", storyId)]);

    public void PushEventReadingChallengeEventFinishLesson(string? lessonId, string? storyId) =>
        Push("qz_reading_challenge_event_finish_lesson", Both, [("lesson_id", lessonId), ("story_id", storyId)]);

    public void PushEventReadingChallengeCompletedAll() => Push("qz_reading_challenge_completed_all", Both);

    public void PushEventReadingChallengeClickCertificate() => Push("qz_reading_challenge_click_certificate", Both);

    public void PushEventReadingChallengeClickSocialShare() => Push("qz_reading_challenge_click_social_share", Both);

    public void PushEventReadingChallengeClickSocialShareSuccess() =>
        Push("qz_reading_challenge_click_social_share_success", Both);
}

using Pivran.Support.Tutoring;
using PivranBase.Observer;
using static Pivran.Course.StateName;
using static Pivran.Support.Tutoring.TutoringUtmContentType;

namespace Pivran.Course;

// The tutoring icon shows on every home, and its promotion is told which one it was opened from.
public sealed partial class CourseManager
{
    void UpdateTutoringIcon()
    {
        TutoringHelper.UtmContentType = currentStateName switch
        {
            HomeStory or HomeStoryV2 => HomeScreenStories,
            HomeVideo or HomeVideoV2 => HomeScreenVideos,
            HomeAudioBook => HomeScreenAudiobooks,
            HomeLesson => HomeScreenRoadmap,
            HomeSearch => HomeScreenSearch,
            HomeDownloaded => HomeScreenDownload,
            _ => TutoringHelper.UtmContentType,
        };
        ObserverManager.TriggerEvent(
            new TutoringIconVisibilityChannel(IsHomeState(currentStateName), TutoringButtonType.Tutoring, currentStateName));
    }
}

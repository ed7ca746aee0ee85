/*
 * Shows a lesson's or story's activities by pushing a PopupIntroduction through the popup service.
 * Create derives the story flag from the lesson number, lets GetDataGamesService turn the
 * activities into items, and passes these on in a dictionary whose string keys must match what the
 * popup reads.
 */
using Pivran.DataRepository;
using Pivran.Support;
using Pivran.UI.Lesson;

namespace Pivran.Course;

/// <summary>Opens the list of a lesson's or a story's activities, in which those after the current one are locked.</summary>
public sealed class CreateListActivityHandle
{
    const int PopupOrder = 100;

    /// <param name="lessonNumber">-1 for the activities of a story.</param>
    public void Create(
        LessonActivities lessonActivities, string? title, int lessonNumber,
        Action<PopupBase>? onPopupPushed = null, Action? onPopupClosed = null, Action? onPopupFailed = null) =>
        SupportSystem.Require<IPopupService>(SupportSystem.ServiceIDs.PopupService).PushPopup(new PopupData
        {
            popupType = typeof(PopupIntroduction),
            data = new()
            {
                ["dataPopupIntroduction"] = GetDataGamesService(lessonActivities, lessonNumber == PopupIntroduction.StoryNumber),
                ["titleLesson"] = title,
                ["lessonNumber"] = lessonNumber,
            },
            OnPopupPushed = onPopupPushed,
            OnPopupClosed = onPopupClosed,
            OnPopupFailed = onPopupFailed,
            order = PopupOrder,
        });

    /// <summary>
    /// An item's place is its position in the list, counted from 0, and the current activity itself
    /// stays open. With currentIndex 2 and five activities, places 0 to 2 are open and 3 and 4 are
    /// locked.
    /// </summary>
    public DataPopupIntroduction GetDataGamesService(LessonActivities lessonActivities, bool isActivityInStory) =>
        new(lessonActivities.currentIndex,
        [
            .. lessonActivities.activities.Select((activity, place) =>
                new DataGameItem(activity, place, IsLock: place > lessonActivities.currentIndex, isActivityInStory)),
        ]);
}

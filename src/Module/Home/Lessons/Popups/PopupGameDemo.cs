using Pivran.Course;
using Pivran.Service.Helper;
using Pivran.Support;

namespace Pivran.UI.Lesson;

/// <summary>Stands in for a game in demonstrations, and leads back to its lesson's list of activities.</summary>
public sealed class PopupGameDemo : PopupBase
{
    int lessonID, levelLesson;

    public void OnClickBtnBack()
    {
        var activities = DataRepositoryHelper.Instance.GetActivitiesByLessonId(lessonID);
        var cards = new CreateListActivityHandle().GetDataGamesService(activities, isActivityInStory: false);
        popupService?.PushPopup(new()
        {
            popupType = typeof(PopupIntroduction),
            data = new()
            {
                ["dataPopupIntroduction"] = cards,
                ["titleLesson"] = $"{levelLesson}",
                ["lessonNumber"] = PopupIntroduction.StoryNumber,
            },
            order = LevelTabsPopup.Order,
        });
        Close();
    }

    protected override void OnStart()
    {
        lessonID = GetData<int>("lessonID");
        levelLesson = GetData<int>("levelLesson");
    }
}

using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Lesson;

/// <summary>Offers the two kinds of lesson.</summary>
public sealed class LessonTypeSelectionScreenController : ScreenServiceController
{
    [Scene] Button pivranPhonicsButton, readingComprehensionButton;

    public override string ScreenKey => "tarnel_screen_lesson_type_selection";

    public void Initialize()
    {
        pivranPhonicsButton.Clicked += () => OnLessonTypeSelected(LessonType.PivranPhonics);
        readingComprehensionButton.Clicked += () => OnLessonTypeSelected(LessonType.ReadingComprehension);
    }

    static void OnLessonTypeSelected(LessonType type) => ObserverManager.TriggerEvent(new LessonTypeSelectedEvent(type));
}

/// <summary>The mock lessons of one kind, at the level that the mock profile has chosen for it.</summary>
public sealed class LessonListScreenController : ScreenServiceController, ILevelSelectionHandler, IContentClickHandler
{
    const int PopupOrder = 100;

    [Scene] ControllerLessonList lessonListContentController;
    [Scene] Button backButton, levelSelectionButton;
    [Scene] Text levelNameText;

    LessonType activeLessonType;

    public override string ScreenKey => "tarnel_screen_lesson_list";

    static DataUserProfile Profile => DataProvider.Instance.UserService.CurrentUserProfile!;

    static LevelDataService Levels => DataProvider.Instance.LevelService;

    public void Initialize()
    {
        backButton.Clicked += () => ObserverManager.TriggerEvent(new LessonListBackEvent());
        levelSelectionButton.Clicked += OpenLevelSelectionPopup;
        lessonListContentController.SetClickHandler(this);
    }

    public void InitializeForType(LessonType type)
    {
        activeLessonType = type;
        ReloadAndSortData();
    }

    public void OnLevelSelected(LevelInfo level)
    {
        if (activeLessonType == LessonType.PivranPhonics)
            Profile.SelectedPhonicsLevelId = level.Level;
        else
            Profile.SelectedReadingLevelId = level.Level;
        ReloadAndSortData();
    }

    public void OnContentItemClicked(DataContentItem item)
    {
        if (item is DataLesson)
            Log.Info($"OnContentItemClicked {item.Title}");
    }

    int GetSelectedLevelIdForCurrentType() =>
        (activeLessonType == LessonType.PivranPhonics ? Profile.SelectedPhonicsLevelId : Profile.SelectedReadingLevelId) ?? 0;

    void ReloadAndSortData()
    {
        var level = GetSelectedLevelIdForCurrentType();
        var lessons = DataProvider.Instance.LessonService.GetProcessedLessonsForLevel(activeLessonType, level);
        lessonListContentController.DisplayLessons(activeLessonType, lessons, lessons.Count(lesson => lesson.IsCompleted));
        levelNameText.Value = Levels.GetDisplayNameForLessonLevel(activeLessonType, level);
    }

    void OpenLevelSelectionPopup()
    {
        if (PopupHelper.Instance.IsBusy())
            return;

        var choices = Levels.GetPopupDataForLesson(activeLessonType, GetSelectedLevelIdForCurrentType());
        PopupHelper.Instance.ShowPopup<SimpleLevelSelectionPopup>(
            new() { ["LevelSelectionPopupData"] = choices, ["Handler"] = this }, order: PopupOrder);
    }
}

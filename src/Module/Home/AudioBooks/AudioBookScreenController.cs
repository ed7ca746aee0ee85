using Pivran.Course;
using Pivran.Data;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AudioBook;

/// <summary>A level menu above a paged grid of audio books, whose header row offers to play them all.</summary>
public sealed class AudioBookScreenController()
    : GridScreenController<DataAudioBook>(TypeHome.AudioBookHome, TypeButton.AudioBookClicked), ILevelSelectionHandler
{
    const int PopupOrder = 100;

    [Scene] LevelSelectionMenu levelSelectionMenu;
    [Scene] ControllerAudioBook audioBookContentController;
    [Scene] MockDataLevelSelection audioBookLevelData;

    IPopupService? popupService;
    AudioBookLevel currentSelectedAudioBookLevel = AudioBookLevel.All;
    AudioBookLevel lastRealSelectedLevel = AudioBookLevel.PreSchool;

    public override string ScreenKey => "tarnel_screen_home_audiobook";

    public override ContentGrid<DataAudioBook> Grid => audioBookContentController;

    public ControllerAudioBook GetAudioBookController() => audioBookContentController;

    public void SetAudioBooks(List<DataAudioBook>? books) => SetItems(books, "Audio Book", withHeader: true);

    public void AddAudioBooks(List<DataAudioBook> books) => AddUnseen(books);

    public List<DataAudioBook> GetAllAudioBooks() => audioBookContentController.GetAllAudioBooks();

    public List<DataAudioBook> RemoveAudioBooksByIds(IEnumerable<string> ids) =>
        audioBookContentController.RemoveAudioBooksByIds(ids);

    public void RefreshDisplayedAudioBooks(CourseDataManager courseDataManager)
    {
        DebugPivran.Log(() => "[AudioBook] RefreshDisplayedAudioBooks called");
        audioBookContentController.RefreshAudioBooks(courseDataManager.AudioBookRepository.GetById);
    }

    public void UpdateLevelSelectionMenuText() => levelSelectionMenu.SetLocalizedKey(
        LearningModuleLevelHelper.GetDisplayNameForLevel(audioBookLevelData, (int)currentSelectedAudioBookLevel));

    public void OpenLevelSelectionPopup()
    {
        var levels = LearningModuleLevelHelper.GetPopupDataForModule(
            audioBookLevelData, LearningModuleType.AudioBook, (int)currentSelectedAudioBookLevel);
        levels.LastRealSelectedLevel = (int)lastRealSelectedLevel;
        popupService?.PushPopup(new PopupData
        {
            popupType = typeof(SimpleLevelSelectionPopup),
            data = new() { ["LevelSelectionPopupData"] = levels, ["Handler"] = this },
            order = PopupOrder,
        });
    }

    public void OnLevelSelected(LevelInfo level)
    {
        currentSelectedAudioBookLevel = (AudioBookLevel)level.Level;
        if (currentSelectedAudioBookLevel != AudioBookLevel.All)
            lastRealSelectedLevel = currentSelectedAudioBookLevel;
        ObserverManager.TriggerEvent(new AudioBookLevelSelectedEvent(currentSelectedAudioBookLevel));
        UpdateLevelSelectionMenuText();
    }

    protected override void OnWake() => popupService = SupportSystem.Find<IPopupService>(SupportSystem.ServiceIDs.PopupService);

    protected override void OnDestroy()
    {
        base.OnDestroy();
        levelSelectionMenu.OnClicked -= OpenLevelSelectionPopup;
    }

    protected override void Initialize()
    {
        base.Initialize();
        levelSelectionMenu.OnClicked += OpenLevelSelectionPopup;
        UpdateLevelSelectionMenuText();
    }

    public readonly record struct AudioBookLevelSelectedEvent(AudioBookLevel NewLevel);
}

using Pivran.Course;
using Pivran.Data;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AudioBook;

/// <summary>A level menu above a paged grid of audio books, whose header row offers to play them all.</summary>
public sealed class AudioBookScreenController()
    : LevelledScreenController<DataAudioBook>(
        TypeHome.AudioBookHome, TypeButton.AudioBookClicked, firstLevel: (int)AudioBookLevel.PreSchool)
{
    static readonly TaggedLog log = new("[AudioBook]");

    [Scene] ControllerAudioBook audioBookContentController;
    [Scene] MockDataLevelSelection audioBookLevelData;

    public override string ScreenKey => "tarnel_screen_home_audiobook";

    public override ContentGrid<DataAudioBook> Grid => audioBookContentController;

    protected override MockDataLevelSelection Levels => audioBookLevelData;

    public ControllerAudioBook GetAudioBookController() => audioBookContentController;

    public void SetAudioBooks(List<DataAudioBook>? books) => SetItems(books, "Audio Book", withHeader: true);

    public void AddAudioBooks(List<DataAudioBook> books) => AddUnseen(books);

    public List<DataAudioBook> GetAllAudioBooks() => audioBookContentController.GetAllAudioBooks();

    public List<DataAudioBook> RemoveAudioBooksByIds(IEnumerable<string> ids) =>
        audioBookContentController.RemoveAudioBooksByIds(ids);

    public void RefreshDisplayedAudioBooks(CourseDataManager courseDataManager)
    {
        log.Info("RefreshDisplayedAudioBooks called");
        audioBookContentController.RefreshAudioBooks(courseDataManager.AudioBookRepository.GetById);
    }

    protected override void OpenLevelSelectionPopup() =>
        OpenLevelSelectionPopup<SimpleLevelSelectionPopup>(LearningModuleType.AudioBook, "LevelSelectionPopupData");

    protected override void RaiseLevelSelected(int level) =>
        ObserverManager.TriggerEvent(new AudioBookLevelSelectedEvent((AudioBookLevel)level));

    public readonly record struct AudioBookLevelSelectedEvent(AudioBookLevel NewLevel);
}

using Pivran.Config;
using Pivran.Data;
using Pivran.Event;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AudioBook;
using Pivran.Model.EventTracking;
using Pivran.Support.Email;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.Notification;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;
using static Pivran.Manager.Home.AudioBook.AudioBookScreenController;

namespace Pivran.Course;

public sealed record HomeAudioBookDependency(
    CourseDataManager CourseDataManager, ProfileManager? ProfileManager, AIGenStoryProgressManager? AIGenStoryProgressManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public AudioBookScreenController? AudioBookScreenController { get; set; }
}

/// <summary>The audio-book home. A tap downloads a book, and a tap on one that is on the device plays it.</summary>
public sealed class HomeAudioBookState() : PagedHomeState<AudioBookScreenController, DataAudioBook>(Home),
    EventListener<AudioBookLevelSelectedEvent>, EventListener<AudioBookDownloadProgressChannel>,
    EventListener<DownloadStatusResetEvent>
{
    static readonly PagedHome Home = new("AudioBookScreenCanvas", "audiobook", "CourseHomeAudioBookState",
        ProfileManager.STATE_AUDIOBOOK, PageSize: 20, "Audio book", "audio books");

    HomeAudioBookDependency dependency;
    AudioBookLevel currentSelectedLevel = AudioBookLevel.All;

    protected override AudioBookScreenController? KeptScreen
    {
        get => dependency.AudioBookScreenController;
        set => dependency.AudioBookScreenController = value;
    }

    AudioBookRepository AudioBooks => dependency.CourseDataManager.AudioBookRepository;

    public override void SetUp(object data)
    {
        dependency = (HomeAudioBookDependency)data;
        Follow(AudioBooks, dependency.ProfileManager);
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        switch (button)
        {
            case (TypeButton.AudioBookClicked, DataAudioBook { IsDownloaded: true } book):
                Start(StateName.AudioBookPlaying, book);
                break;
            case (TypeButton.AudioBookClicked, DataAudioBook book) when int.TryParse(book.Id, out var id):
                AudioBookDownloadManager.Instance.StartDownloadAudioBook(
                    id, 0, [CourseInstallConfig.GetFullAudioUrl(book.AudioPath)], isPriority: false, isManual: true);
                break;
            case (TypeButton.ButtonAudioBookListenAllClicked, _):
                EventValue.Source = LearnSource.ListenAllFromHome;
                Start(StateName.AudioBookPlaying);
                break;
        }
    }

    public void OnMMEvent(AudioBookLevelSelectedEvent selection)
    {
        currentSelectedLevel = selection.NewLevel;
        LoadAnotherLevel().Forget();
    }

    public void OnMMEvent(AudioBookDownloadProgressChannel download)
    {
        if (download.Status == DownloadStatus.Failed)
            NoticeToast.Show("NotificationAudioBookNotDownloaded");
    }

    public void OnMMEvent(DownloadStatusResetEvent reset) =>
        KeptScreen?.RefreshDisplayedAudioBooks(dependency.CourseDataManager);

    protected override Task Visit(object? data, CancellationToken visit)
    {
        EventTrackingHelper.Instance.PushEventHomeScreen(LessonType.Audiobooks);
        ListenDuring<AudioBookLevelSelectedEvent>(visit, this);
        ListenDuring<AudioBookDownloadProgressChannel>(visit, this);
        ListenDuring<DownloadStatusResetEvent>(visit, this);
        return base.Visit(data, visit);
    }

    protected override AIGenStoryProgressManager? GetAIGenStoryProgressManager() => dependency.AIGenStoryProgressManager;

    protected override void OnScreenReady() => SelectEmailPopupHelper.CheckAndShowSelectEmailPopup(StateCancellationToken);

    protected override Task<List<DataAudioBook>> ReadPage(int page, int size, CancellationToken visit) =>
        currentSelectedLevel == AudioBookLevel.All
            ? AudioBooks.GetAudioBooksByPageAsync(
                UserData.ProfileID, SyncAudioHelper.Instance.GetCurrentLevel(), page, size, visit)
            : AudioBooks.GetAudioBooksByLevelIdAsync(UserData.ProfileID, (int)currentSelectedLevel, page, size, visit);

    protected override void ShowFirstPage(AudioBookScreenController screen, List<DataAudioBook> page) =>
        screen.SetAudioBooks(page);

    protected override Task Fill(AudioBookScreenController screen) => LoadFirstPage(screen);

    /// <summary>It always redraws: the repository does not count a deleted download as a change.</summary>
    protected override void CatchUp(AudioBookScreenController screen)
    {
        MoveChangedItems(screen);
        screen.RefreshDisplayedAudioBooks(dependency.CourseDataManager);
    }
}

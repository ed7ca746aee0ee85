using Pivran.Course;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;
using Kind = Pivran.DataRepository.ContentType;

namespace Pivran.Manager.Home.Downloaded;

/// <summary>The stories and the audio books that are on the device, each on a tab, with a mode for deleting them.</summary>
public sealed class DownloadScreenController : ScreenServiceController, IContentClickHandler,
    EventListener<CleanupModeChannel>, EventListener<DeleteAllDownloadedRequested>
{
    const int PopupOrder = 100;

    [Scene] MainTabController tabs;
    [Scene] ControllerStory stories;
    [Scene] ControllerAudioBook audioBooks;
    [Scene] SceneObject noStories, noAudioBooks;

    /// <summary>An empty tab has nothing to tidy up.</summary>
    [Scene] SceneObject storyBar, audioBookBar;
    [Scene] TrackableButton backButton;

    static DownloadScreenController() => Runtime.OnReset(() => CleanupMode = false);

    /// <summary>While it is set, every item shows its delete button and does not open.</summary>
    public static bool CleanupMode { get; private set; }

    public override string ScreenKey => "tarnel_screen_home_downloaded";

    public static bool HasNoContentItems<T>(Controller<T>? controller) where T : DataContentItem =>
        controller?.Data?.All(entry => entry is DataContentHeader<T>) ?? true;

    public void SetDownloadedStories(List<DataStory> items) => Fill(stories, items);

    public void SetDownloadedAudioBooks(List<DataAudioBook> items) => Fill(audioBooks, items);

    public void RemoveDownloadedStoriesByIds(IEnumerable<string> ids) => Remove(stories, ids);

    public void RemoveDownloadedAudioBooksByIds(IEnumerable<string> ids) => Remove(audioBooks, ids);

    public void Redraw()
    {
        stories.GetScroller().RefreshVisibleCells();
        audioBooks.GetScroller().RefreshVisibleCells();
    }

    public override void OnHide() => EndCleanup();

    public void OnContentItemClicked(DataContentItem item) => ObserverManager.TriggerEvent(
        new ButtonChannel(item is DataAudioBook ? TypeButton.AudioBookClicked : TypeButton.StoryClick, item));

    public void OnMMEvent(CleanupModeChannel mode)
    {
        CleanupMode = mode.IsOn;
        Redraw();
    }

    public void OnMMEvent(DeleteAllDownloadedRequested request) =>
        Attempt.To("[DownloadScreenController] Error showing delete all popup: ", () =>
            PopupHelper.Instance.ShowPopup<PopupDeleteAllDowloadedItems>(
                new() { [nameof(PopupDeleteData)] = new PopupDeleteData(LessonTypeOf(request.ContentType)) },
                onClickButton: name => DeleteAllIfConfirmed(name, request.ContentType), order: PopupOrder));

    protected override void OnWake()
    {
        stories.SetClickHandler(this);
        audioBooks.SetClickHandler(this);
        tabs.OnTabChanged += _ => EndCleanup();
        backButton.OnClick += () => ObserverManager.TriggerEvent(new DownloadedChannel(TypeActionInDownloaded.ExitDownloaded));
        this.ObserverStartListening<CleanupModeChannel>();
        this.ObserverStartListening<DeleteAllDownloadedRequested>();
    }

    protected override void OnDestroy()
    {
        this.ObserverStopListening<CleanupModeChannel>();
        this.ObserverStopListening<DeleteAllDownloadedRequested>();
    }

    static string LessonTypeOf(Kind kind) => kind == Kind.AudioBook ? "audiobook" : "story";

    static void EndCleanup() => ObserverManager.TriggerEvent(new CleanupModeChannel(false));

    void DeleteAllIfConfirmed(string buttonName, Kind kind)
    {
        if (buttonName != PopupDeleteAllDowloadedItems.DeleteButtonName)
            return;

        EndCleanup();
        if (kind == Kind.AudioBook)
        {
            SetDownloadedAudioBooks([]);
            DownloadRemover.RemoveAllAudioBooks();
        }
        else
        {
            SetDownloadedStories([]);
            DownloadRemover.RemoveAllStories();
        }
    }

    void Fill<T>(ContentGrid<T> grid, List<T> items) where T : DataContentItem
    {
        grid.ClearData();
        grid.CreateHeader();
        grid.AddData(items);
        ShowEmptyTabs();
    }

    void Remove<T>(ContentGrid<T> grid, IEnumerable<string> ids) where T : DataContentItem
    {
        grid.RemoveItems(ids);
        if (HasNoContentItems(grid))
            EndCleanup();
        ShowEmptyTabs();
    }

    /// <summary>Each notice and each bar lies on the page of its tab.</summary>
    void ShowEmptyTabs()
    {
        noStories.SetActive(HasNoContentItems(stories));
        storyBar.SetActive(!noStories.ActiveSelf);
        noAudioBooks.SetActive(HasNoContentItems(audioBooks));
        audioBookBar.SetActive(!noAudioBooks.ActiveSelf);
    }
}

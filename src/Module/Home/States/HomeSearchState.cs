/*
 * Runs the search from entry to exit and opens the stories, audio books and videos that are tapped
 * in it. LeaveFor saves the position in returningContext and the target in leavingFor before it
 * asks for the new state; Leave then keeps the inner screens, and the next Visit restores them
 * through Resume. When leavingFor is None, Leave resets the query and destroys the inner screens.
 * On a return, CheckAndRefreshSearchData reloads content only if a repository has updates pending
 * for this consumer or a quiz was watched. SetUp must come first, since it supplies the dependency
 * and registers the consumer.
 */
using Pivran.Config;
using Pivran.Data;
using Pivran.Event;
using Pivran.Manager.Home;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Model.EventTracking;
using Pivran.Support.NativeBridge;
using Pivran.Tracking;
using Pivran.User;
using PivranBase.Observer;
using static Pivran.Course.StateName;

namespace Pivran.Course;

public sealed record HomeSearchDependency(CourseDataManager CourseDataManager, ProfileManager? ProfileManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public SearchScreenController? SearchScreenController { get; set; }

    /// <summary>This one and the next exist from their opening to their back button.</summary>
    public SearchResultByTopicScreenController? SearchResultByTopicScreenController { get; set; }

    public ContentListScreenController? ContentListScreenController { get; set; }
}

/// <summary>The search. While the child is away with something that it found, its screens wait as they were left.</summary>
public sealed partial class HomeSearchState : AppState, EventListener<ButtonChannel>, EventListener<CourseStateChangedChannel>
{
    /// <summary>
    /// The repositories keep their pending updates under this name, so registering, asking, marking
    /// and unregistering must all use the same one.
    /// </summary>
    const string Consumer = "CourseHomeSearchState", Tag = "[HomeSearchState]";

    HomeSearchDependency dependency;
    string currentSearchQuery = "";
    /// <summary>
    /// When set, the next visit goes back to this position. Resume uses it up, and a change of
    /// child discards it.
    /// </summary>
    SearchScreenContext? returningContext;

    /// <summary>The content state that this visit is leaving for, if any.</summary>
    StateName leavingFor;

    protected override string FailureText => $"{Tag} Cannot initialize - SearchScreenController is null: ";

    CourseDataManager courseDataManager => dependency.CourseDataManager;

    public override void SetUp(object data)
    {
        dependency = (HomeSearchDependency)data;
        // Registered before the first visit, so that updates made while the child is elsewhere can
        // be found on the return.
        courseDataManager.StoryRepository.RegisterConsumer(Consumer);
        courseDataManager.VideoRepository.RegisterConsumer(Consumer);
        courseDataManager.AudioBookRepository.RegisterConsumer(Consumer);
    }

    protected override async Task Visit(object? data, CancellationToken visit)
    {
        // Has to be read before the next line clears it.
        var isBackFromQuiz = leavingFor == InteractiveVideoPlaying;
        leavingFor = StateName.None;
        // A saved context brings its own query, so the fields are emptied only for a fresh start.
        if (returningContext is null)
            ResetSearchState();
        ListenDuring<SearchChannel>(visit, this);
        ListenDuring<ButtonChannel>(visit, this);
        ListenDuring<AudioBookDownloadProgressChannel>(visit, this);

        // Asked before MarkRefreshed, which settles the change. Marking here covers each of the
        // branches below, including the creation of a new screen, which holds no other child's
        // data.
        var isAnotherChild = dependency.ProfileManager?.HasProfileChanged(ProfileManager.STATE_SEARCH) == true;
        dependency.ProfileManager?.MarkRefreshed(ProfileManager.STATE_SEARCH);
        var opening = Task.CompletedTask;
        if (Search is not { } screen)
        {
            // Only started here and awaited at the end, so the view event does not wait for the
            // screen.
            opening = Transition.Behind(() => CreateSearchScreen(visit), visit);
        }
        else if (isAnotherChild)
        {
            StartAnew(screen);
            return;
        }
        else
        {
            // The position is restored first, and then the content is refreshed on every screen
            // that exists, hidden ones included.
            Resume(screen);
            CheckAndRefreshSearchData(isBackFromQuiz);
        }

        EventTrackingHelper.Instance.PushEventViewSearchScreen();
        await opening;
    }

    protected override void Leave()
    {
        base.Leave();
        // Only a real exit clears the search. On the way to a story or video the inner screens
        // must survive, since RestoreSearchContext shows them again.
        if (leavingFor == StateName.None)
        {
            ResetSearchState();
            ReleaseInnerScreens();
        }

        // The host's player lies over the screens, which stay as they are until the child is elsewhere.
        if (leavingFor == AudioBookPlaying)
            this.ObserverStartListening<CourseStateChangedChannel>();
        else
            ShowOnly(null);
    }

    public void OnMMEvent(CourseStateChangedChannel change)
    {
        // The player itself, or no state at all, does not mean that the child has gone elsewhere,
        // so listening goes on.
        if (change.StateName is StateName.None or AudioBookPlaying)
            return;

        // One real change of state is enough, and the next departure for the player starts the
        // listening again.
        this.ObserverStopListening<CourseStateChangedChannel>();
        // On a return to the search its own visit decides what is shown, so hiding here would work
        // against it.
        if (change.StateName != HomeSearch)
            ShowOnly(null);
    }

    public override bool HasToLoad(object? data) => Search is null;

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The state may be destroyed while the player lies over it, when this listener is still
        // active.
        this.ObserverStopListening<CourseStateChangedChannel>();
        // Without SetUp there are no repositories to unregister from and no screens to release.
        if (dependency is null)
            return;

        ReleaseInnerScreens();
        courseDataManager.StoryRepository.UnregisterConsumer(Consumer);
        courseDataManager.VideoRepository.UnregisterConsumer(Consumer);
        courseDataManager.AudioBookRepository.UnregisterConsumer(Consumer);
    }

    /// <summary>
    /// Replaces whatever LeaveFor saved. Null makes the next visit start with an empty query.
    /// </summary>
    public void SetReturningContext(SearchScreenContext? context) => returningContext = context;

    public SearchScreenContext GetCurrentSearchContext() => new(currentScreen, previousScreen, currentSearchQuery);

    public void OnMMEvent(ButtonChannel button)
    {
        switch (button)
        {
            case (TypeButton.StoryClick, DataStory story):
                LeaveFor(StoryDetail, context => new StoryDetailFromSearchData(story, HomeSearch, context));
                break;
            // The case for downloaded books stands before the general one. A book that is not on
            // the device falls through to the next case and is downloaded instead of opened.
            case (TypeButton.AudioBookClicked, DataAudioBook { IsDownloaded: true } book):
                LeaveFor(AudioBookPlaying, context => new AudioBookPlayingFromSearchData(book, HomeSearch, context));
                break;
            case (TypeButton.AudioBookClicked, DataAudioBook book):
                Download(book);
                break;
            case (TypeButton.VideoClick, DataInteractiveVideo quiz):
                // Reported before the state changes, while EventValue.Source still holds the way
                // that led to the quiz.
                ReportStart(quiz);
                LeaveFor(InteractiveVideoPlaying,
                    context => new InteractiveVideoPlayingFromSearchData(quiz, HomeSearch, context));
                break;
            case (TypeButton.VideoClick, DataVideo video):
                LeaveFor(VideoPlaying, context => new VideoPlayingFromSearchData(video, HomeSearch, context));
                break;
            case (TypeButton.QRButtonClicked, _):
                log.Warning("QR Button Clicked");
                NativeBridgeHelper.Instance.ShowQRScan();
                break;
        }
    }

    protected override void GiveUp(OpenFailure reason)
    {
        // The search is finished first, so the popup is requested after the exit.
        ExitSearch();
        PopupOpenFailure.Show(reason);
    }

    static void ExitSearch() => ObserverManager.TriggerEvent(new StateChannel(HomeSearch, StateStatus.Finish));

    void Download(DataAudioBook book)
    {
        // A book without a path is only logged, and one whose ID is not a whole number is passed
        // over. An ID of "12" starts the download as number 12.
        if (string.IsNullOrEmpty(book.AudioPath))
            log.Warning($"No audio path for audio book: {book.Title}");
        else if (int.TryParse(book.Id, out var id))
            AudioBookDownloadManager.Instance.StartDownloadAudioBook(
                id, 0, [CourseInstallConfig.GetFullAudioUrl(book.AudioPath)], isPriority: false, isManual: true);
    }

    static void ReportStart(DataInteractiveVideo quiz)
    {
        EventTrackingHelper.Instance.PushEventLifeSkillsVideoSelect(UserData.ProfileID, quiz.SeriesId, quiz.Id, quiz.VideoOrder);
        EventTrackingHelper.Instance.PushEventLearnStart(
            EventValue.Source, LessonType.Videos, null, null, quiz.Id, null, null, 0,
            StaticStorage.CourseInstall.DefaultCourseId, contentType: quiz.FreeOrPaid);
    }

    /// <summary>
    /// Saves the position and the target, then starts the content state with an entry that carries
    /// the same context object.
    /// </summary>
    void LeaveFor(StateName content, Func<SearchScreenContext, object> entry)
    {
        returningContext = GetCurrentSearchContext();
        // Must be set before the event, since the change of state may call Leave at once, which
        // reads it.
        leavingFor = content;
        ObserverManager.TriggerEvent(new StateChannel(content, StateStatus.Start, entry(returningContext)));
    }

    async Task CreateSearchScreen(CancellationToken visit)
    {
        // Stored only when the creation has succeeded. After a cancellation HasToLoad stays true
        // and the next visit tries again.
        dependency.SearchScreenController = await Create<SearchScreenController>("SearchScreenCanvas", visit);
        Resume(dependency.SearchScreenController, " after instantiation");
    }

    /// <summary>Goes back to where the child stood, or else to the suggestions.</summary>
    void Resume(SearchScreenController screen, string when = "")
    {
        if (returningContext is { } context)
        {
            log.Info($"Restoring screen context{when}: {context.ActiveScreen}");
            // Cleared so that the context is used once; a later visit without a new one starts
            // with the suggestions.
            returningContext = null;
            RestoreSearchContext(context);
            return;
        }

        ShowSearchScreen();
        screen.ShowSuggestions();
        screen.AwaitTyping();
    }

    /// <summary>Nothing that the last child loved or read may show for a moment.</summary>
    void StartAnew(SearchScreenController screen)
    {
        log.Info("Reinitializing screen due to profile change");
        // Dropped before Resume, which would otherwise take the new child to the last one's
        // results.
        returningContext = null;
        ReleaseInnerScreens();
        // The old suggestions are emptied before Resume shows the search screen, so they cannot
        // flash up.
        screen.SetSuggestionData([]);
        Resume(screen);
    }

    void ResetSearchState()
    {
        // Emptied before the fields are synchronised, because they copy this value.
        currentSearchQuery = "";
        SyncSearchFieldsToCurrentQuery();
        Search?.ResetSearchUIState();
        List?.ResetSearchUIState();
    }

    void SyncSearchFieldsToCurrentQuery()
    {
        Search?.SetSearchInputText(currentSearchQuery);
        // The content list has a search field of its own, and both must show the same query
        // whichever is in front.
        List?.SetSearchInputText(currentSearchQuery);
    }

    /// <param name="isBackFromQuiz">No repository hears of it when a quiz is marked as watched.</param>
    void CheckAndRefreshSearchData(bool isBackFromQuiz)
    {
        var (stories, videos) = (courseDataManager.StoryRepository, courseDataManager.VideoRepository);
        var audioBooks = courseDataManager.AudioBookRepository;
        // Without pending updates the screens stay as they were left. A return from a quiz skips
        // this exit, so its watched mark gets drawn.
        if (!isBackFromQuiz && !stories.HasPendingUpdates(Consumer) && !videos.HasPendingUpdates(Consumer)
            && !audioBooks.HasPendingUpdates(Consumer))
            return;

        // Not awaited: the suggestions arrive later, while the refresh of the displayed items goes
        // ahead.
        LoadSuggestions();
        foreach (var screen in Screens())
            screen.RefreshDisplayedContent(courseDataManager);
        // All three are marked even if only one had updates, since the refresh above covered the
        // content of them all.
        stories.MarkConsumerRefreshed(Consumer);
        videos.MarkConsumerRefreshed(Consumer);
        audioBooks.MarkConsumerRefreshed(Consumer);
    }
}

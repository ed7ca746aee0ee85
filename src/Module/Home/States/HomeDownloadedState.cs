/*
 * Keeps a screen of downloaded stories and audio books and opens the detail or player state for a
 * tapped item. SetUp stores the dependency and starts listening for profile changes, which goes on
 * between visits until OnDestroy, while the download events are bound to the token of the visit.
 * Two static flags in DownloadedDirtyFlags decide what Refresh loads again: a set flag costs a
 * query, a clear one only a redraw. SetUp has to run first, since the screen and both repositories
 * are reached through the dependency.
 */
using Pivran.Data;
using Pivran.Event;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Downloaded;
using Pivran.Manager.Home.Story;
using Pivran.Model.EventTracking;
using Pivran.Support.NativeBridge.Events;
using Pivran.User;
using PivranBase.Observer;
using ContentType = Pivran.DataRepository.ContentType;

namespace Pivran.Course;

public sealed record HomeDownloadedDependency(CourseDataManager CourseDataManager)
{
    /// <summary>Empty until the first entry has created the screen, which then stays for the run.</summary>
    public DownloadScreenController? DownloadScreenController { get; set; }
}

/// <summary>Lists the stories and audio books that are on the device, and opens the one that is tapped.</summary>
public sealed class HomeDownloadedState() : KeptScreenState<DownloadScreenController>("DownloadScreenCanvas", "story"),
    EventListener<DownloadedChannel>, EventListener<DownloadedItemRemovedEvent>, EventListener<DownloadStatusResetEvent>,
    EventListener<StoryDownloadProgressChannel>, EventListener<AudioBookDownloadProgressChannel>,
    EventListener<ProfileChangedEvent>
{
    HomeDownloadedDependency dependency;

    /// <summary>
    /// The base class stores the screen through this property, so it lives in the dependency and
    /// not in the state.
    /// </summary>
    protected override DownloadScreenController? KeptScreen
    {
        get => dependency.DownloadScreenController;
        set => dependency.DownloadScreenController = value;
    }

    StoryRepository Stories => dependency.CourseDataManager.StoryRepository;

    AudioBookRepository AudioBooks => dependency.CourseDataManager.AudioBookRepository;

    public override void SetUp(object data)
    {
        // Data of another type ends in an InvalidCastException here.
        dependency = (HomeDownloadedDependency)data;
        // A profile can change while this screen is hidden, so this listener is not tied to a
        // visit. Its handler only sets flags, and the loading waits for the next refresh.
        this.ObserverStartListening<ProfileChangedEvent>();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        this.ObserverStopListening<ProfileChangedEvent>();
    }

    public override void OnMMEvent(ButtonChannel button)
    {
        base.OnMMEvent(button);
        // The pattern checks the type of the payload too, so a click that carries something else
        // starts nothing.
        if (button is (TypeButton.StoryClick, DataStory story))
            Start(StateName.StoryDetail, new StoryDetailFromDownloadedData(story, StateName.HomeDownloaded));
        else if (button is (TypeButton.AudioBookClicked, DataAudioBook book))
            Start(StateName.AudioBookPlaying, new AudioBookPlayingFromDownloadedData(book, StateName.HomeDownloaded));
    }

    public void OnMMEvent(DownloadedChannel action)
    {
        if (action.TypeActionInDownloaded == TypeActionInDownloaded.ExitDownloaded)
            ObserverManager.TriggerEvent(new StateChannel(StateName.HomeDownloaded, StateStatus.Finish));
    }

    /// <summary>
    /// Takes the single tile away without a query and leaves the dirty flags as they are. With no
    /// screen there is nothing to take away.
    /// </summary>
    public void OnMMEvent(DownloadedItemRemovedEvent removed)
    {
        if (removed.ContentType == ContentType.Story)
            KeptScreen?.RemoveDownloadedStoriesByIds([removed.Id]);
        else if (removed.ContentType == ContentType.AudioBook)
            KeptScreen?.RemoveDownloadedAudioBooksByIds([removed.Id]);
    }

    public void OnMMEvent(DownloadStatusResetEvent reset)
    {
        // The flags must be set before the refresh, which skips the query for a list whose flag is
        // clear.
        MarkBothDirty();
        RefreshNow();
    }

    /// <summary>
    /// Sets no flag itself: the story list is queried again only if its flag is already set, and
    /// otherwise the tiles are just redrawn.
    /// </summary>
    public void OnMMEvent(StoryDownloadProgressChannel download) => ListIfComplete(download.Status);

    public void OnMMEvent(AudioBookDownloadProgressChannel download) => ListIfComplete(download.Status);

    /// <summary>The files are the same for every child, but the marks on them are not.</summary>
    public void OnMMEvent(ProfileChangedEvent change) => MarkBothDirty();

    protected override Task Visit(object? data, CancellationToken visit)
    {
        // The flags are static and may be clear although no screen exists. Without this a new
        // screen would be given no lists.
        if (KeptScreen is null)
            MarkBothDirty();

        ListenDuring<DownloadedChannel>(visit, this);
        ListenDuring<DownloadedItemRemovedEvent>(visit, this);
        ListenDuring<DownloadStatusResetEvent>(visit, this);
        ListenDuring<StoryDownloadProgressChannel>(visit, this);
        ListenDuring<AudioBookDownloadProgressChannel>(visit, this);
        var steps = base.Visit(data, visit);
        // Runs as soon as base.Visit has handed back its task, not when that task is done, so the
        // source may be set before the screen is filled.
        EventValue.Source = LearnSource.Downloaded;
        return steps;
    }

    /// <summary>A flag is cleared only once its list is shown, so a load that is cut short is made up for.</summary>
    protected override async Task Refresh(DownloadScreenController screen, CancellationToken visit)
    {
        if (DownloadedDirtyFlags.IsStoryDirty)
        {
            // WaitAsync ends the wait on cancellation even if the query itself runs on. The
            // exception then skips the lines below, so both flags keep their value for the next
            // visit.
            screen.SetDownloadedStories(await Stories.GetDownloadedStoriesAsync(UserData.ProfileID, visit).WaitAsync(visit));
            DownloadedDirtyFlags.IsStoryDirty = false;
        }

        if (DownloadedDirtyFlags.IsAudioBookDirty)
        {
            screen.SetDownloadedAudioBooks(
                await AudioBooks.GetDownloadedAudioBooksAsync(UserData.ProfileID, visit).WaitAsync(visit));
            // Each list has its own flag, so a failure here does not make the stories load a
            // second time.
            DownloadedDirtyFlags.IsAudioBookDirty = false;
        }

        // The tiles hold the repositories' own objects, so a redraw shows whatever has changed.
        screen.Redraw();
    }

    static void MarkBothDirty()
    {
        DownloadedDirtyFlags.MarkStoryDirty();
        DownloadedDirtyFlags.MarkAudioBookDirty();
    }

    void ListIfComplete(DownloadStatus status)
    {
        if (status == DownloadStatus.Success)
            RefreshNow();
    }

    void RefreshNow()
    {
        // Without a screen the request is dropped, but flags that are set stay set and are
        // honoured by the next Refresh.
        if (KeptScreen is { } screen)
            RunAsyncTask(visit => Refresh(screen, visit)).Forget();
    }
}

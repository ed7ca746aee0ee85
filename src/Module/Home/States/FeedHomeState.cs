using Pivran.Data;
using Pivran.Manager.Home;
using Pivran.Support;
using Pivran.Support.Email;
using Pivran.Support.NativeBridge.Events;
using PivranBase.Observer;

namespace Pivran.Course;

/// <summary>
/// A home of the second layout: a feed, and at most one see-all list in its place. The list outlasts a visit, so that a child
/// comes back from a story to where it was chosen.
/// </summary>
/// <param name="profileKey">Its refresh flag with the profile manager.</param>
public abstract class FeedHomeState<TScreen>(string template, string assetGroup, string profileKey)
    : KeptScreenState<TScreen>(template, assetGroup) where TScreen : ScreenServiceController, IFeedScreen
{
    protected CourseDataManager courseDataManager;
    protected ProfileManager? profileManager;

    /// <summary>The latest load of the feed's rows. One that has failed is repeated at the next entry.</summary>
    Task? feedLoad;

    /// <summary>The next day brings new rows: a program that is never closed would go on offering first what was read.</summary>
    DateTime dayOfLoad;

    SeeAllScreen? openList;
    bool isOpeningList;

    bool HasToFill => feedLoad is null or { IsFaulted: true };

    public override void OnDestroy()
    {
        StopListening();
        base.OnDestroy();
    }

    protected override Task Visit(object? data, CancellationToken visit)
    {
        this.ObserverStartListening<AIGenStoryStatusChangedEvent>();
        this.ObserverStartListening<TarnelVisibilityChangedEvent>();
        return base.Visit(data, visit);
    }

    protected override void Leave()
    {
        StopListening();
        if (openList is not null)
            screenService?.HideScreen(openList);
        base.Leave();
    }

    /// <summary>Initialises the feed and loads its rows for the child who is here.</summary>
    protected abstract Task LoadFeed(TScreen feed);

    /// <summary>The child is back on a feed that was loaded on an earlier visit.</summary>
    protected abstract void RefreshFeed(TScreen feed);

    /// <summary>The feed is about to lead on to the story that a link asks for. An open list must not take its place.</summary>
    protected virtual bool HasPendingStory => false;

    /// <summary>Not called on an entry that returns to a list.</summary>
    protected abstract void OnFeedReady();

    protected override void OnScreenReady()
    {
        // A link may lead straight on to a story, where the popup must not open.
        var visit = StateCancellationToken;
        if (openList is null)
            OnFeedReady();

        // It waits for the tours, which would not start over a popup.
        SelectEmailPopupHelper.CheckAndShowSelectEmailPopup(visit);
    }

    /// <summary>The list that was left open stays, unless the feed has to be filled anew.</summary>
    protected override ScreenServiceController ChooseView(TScreen screen)
    {
        // Cleared before the load, so that a change of child during it is not lost.
        if (profileManager?.HasProfileChanged(profileKey) == true)
        {
            log.Info(feedLoad is null
                ? "Profile changed when the screen is first loaded, mark as refreshed"
                : "Profile changed, resetting screen");
            profileManager.MarkRefreshed(profileKey);
            feedLoad = null;
        }

        if (HasPendingStory || HasToFill)
            ReleaseList();
        return openList is { } list ? list : screen;
    }

    protected override async Task Refresh(TScreen screen, CancellationToken visit)
    {
        if (openList is { } list)
        {
            list.RefreshData();
        }
        else if (HasToFill || dayOfLoad != Clock.Now.Date)
        {
            dayOfLoad = Clock.Now.Date;
            await (feedLoad = LoadFeed(screen));
            log.Info("The feed is filled");
        }
        else
        {
            RefreshFeed(screen);
        }
    }

    /// <summary>A request that comes while a list is loading or open is ignored: it is the second half of a double tap.</summary>
    /// <param name="operation">Names the request in the log.</param>
    /// <param name="prepare">Initialises the new list.</param>
    protected void OpenList<TList>(string address, string operation, Action<TList> prepare) where TList : SeeAllScreen
    {
        if (!isOpeningList && openList is null)
            RunAsyncTask(Open).Forget();

        async Task Open(CancellationToken visit)
        {
            isOpeningList = true;
            try
            {
                var list = (await Catalogue.Create(address, cancel: visit)).Require<TList>();
                openList = list;
                prepare(list);
                screenService?.ShowScreen(list);
                screenService?.HideScreen(KeptScreen!);
                DoubleTapGuard.Raise();
            }
            catch (Exception error) when (error is not OperationCanceledException)
            {
                log.Error($"{operation} - error: {error.Message}");
                ReleaseList();
                PopupOpenFailure.Show(OpenFailure.Other);
            }
            finally
            {
                isOpeningList = false;
            }
        }
    }

    protected void CloseList()
    {
        ReleaseList();
        if (KeptScreen is not { } feed)
            return;

        DoubleTapGuard.Raise();
        screenService?.ShowScreen(feed);
        feed.RefreshDisplayedContent();
    }

    void ReleaseList()
    {
        openList?.Owner.Destroy();
        openList = null;
    }

    void StopListening()
    {
        this.ObserverStopListening<AIGenStoryStatusChangedEvent>();
        this.ObserverStopListening<TarnelVisibilityChangedEvent>();
    }
}

/*
 * Answers the requests that the search screens send as SearchChannel events: queries, topics, full
 * lists, suggestions and the exits. OnMMEvent cancels the running request, makes a new token and
 * passes it to SearchFor, OpenTopic or OpenContentList, which check it after their await and
 * before they fill a screen. Open records which screen is current and which came before it, so
 * that the exit from a list can find its way back. Suggestions follow the token of the visit
 * instead, so a new request does not stop them.
 */
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Support.Notification;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Course;

// What the screens ask for. Each request ends the one before it, so an old answer never lands on a newer screen.
public sealed partial class HomeSearchState : EventListener<SearchChannel>, EventListener<AudioBookDownloadProgressChannel>
{
    /// <summary>
    /// Belongs to the latest request and is replaced by every event on the channel, the exits
    /// included.
    /// </summary>
    CancellationTokenSource? runningRequest;

    static int StoryLevelId => SyncStoryHelper.Instance.GetCurrentLevel();

    public void OnMMEvent(SearchChannel request)
    {
        // Cancelled before it is disposed, since the old work still holds the token and learns
        // only from it that it has been overtaken.
        runningRequest?.Cancel();
        runningRequest?.Dispose();
        // The link makes the cancellation of the state's token end the request as well.
        runningRequest = CancellationTokenSource.CreateLinkedTokenSource(StateCancellationToken);
        var wanted = runningRequest.Token;
        switch (request)
        {
            // A payload that is null or not a string is searched for as an empty query.
            case (TypeActionInSearch.SearchQuery, var query):
                SearchFor(query as string ?? "", wanted).Forget();
                break;
            case (TypeActionInSearch.Suggestion, _):
                // The results are gone, and so the word that led to them.
                currentSearchQuery = "";
                SyncSearchFieldsToCurrentQuery();
                LoadSuggestions();
                break;
            case (TypeActionInSearch.SearchByTopic, Topic topic):
                Try(OpenTopic(topic, wanted), "Error in SearchByTopic").Forget();
                break;
            case (TypeActionInSearch.ViewFullList, ContentListRequest list):
                Try(OpenContentList(list, wanted), "Error in ViewFullList").Forget();
                break;
            case (TypeActionInSearch.ExitSearchByTopic, _):
                // Destroyed before the switch, so the search screen is shown with one screen fewer
                // to hide.
                ReleaseTopicResults();
                ShowSearchScreen();
                break;
            case (TypeActionInSearch.ExitContentList, _):
                ReleaseContentList();
                ShowPreviousScreen();
                break;
            case (TypeActionInSearch.ExitSearch, _):
                // None tells Leave that the child goes for good, so it resets the search and
                // destroys the inner screens.
                leavingFor = StateName.None;
                ExitSearch();
                break;
        }
    }

    public void OnMMEvent(AudioBookDownloadProgressChannel download)
    {
        if (download.Status == DownloadStatus.Failed)
            NoticeToast.Show("NotificationAudioBookNotDownloaded");
    }

    /// <summary>
    /// The work is already running when it is passed in. Cancellation goes through to the caller's
    /// Forget, other errors are logged, and only an AssetException also shows a popup.
    /// </summary>
    async Task Try(Task work, string failure)
    {
        try
        {
            await work;
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            log.Error($"{failure}: {error.Message}");
            if (error is AssetException)
                PopupOpenFailure.Show(OpenFailure.Other);
        }
    }

    void LoadSuggestions() => Try(RunAsyncTask(async visit =>
    {
        var sections = await courseDataManager.LoadSuggestionDataAsync(UserData.ProfileID, StoryLevelId, visit);
        // A repository may answer after the visit has ended, and the screen must not be filled
        // then.
        visit.ThrowIfCancellationRequested();
        Search?.SetSuggestionData(sections);
    }), "Error loading suggestions").Forget();

    async Task SearchFor(string query, CancellationToken wanted)
    {
        currentSearchQuery = query;
        SyncSearchFieldsToCurrentQuery();
        // Results are shown on the search screen only, so a query typed into the content list
        // closes that list first.
        if (currentScreen == CurrentScreen.ContentListScreen)
        {
            ReleaseContentList();
            ShowSearchScreen();
        }

        // If the query fails, this stays empty and the child sees the message for no results.
        List<DataFeedSection> sections = [];
        try
        {
            sections = await courseDataManager.ProcessSearchQueryAsync(query, UserData.ProfileID, StoryLevelId, wanted);
        }
        catch (Exception error) when (error is not OperationCanceledException)
        {
            Log.Error($"Error processing search query: {error.Message}");
        }

        // Also reached after a failed query, so an overtaken request cannot put its empty result
        // over a newer one.
        wanted.ThrowIfCancellationRequested();
        if (sections is [])
            Search?.ShowNoResults();
        else
            Search?.SetSearchResultData(sections);
    }

    async Task OpenTopic(Topic topic, CancellationToken wanted)
    {
        // An open screen is used again. It is stored before Open, because ShowOnly finds the
        // screens to hide through the dependency.
        var screen = dependency.SearchResultByTopicScreenController =
            TopicResults ?? await Create<SearchResultByTopicScreenController>("SearchResultByTopicScreenCanvas", wanted);
        Open(screen, CurrentScreen.SearchResultByTopicScreen);
        screen.InitializeUI(topic);

        // The query is left to finish, since the data layer would log its cancellation as an error.
        var sections = await courseDataManager.ProcessSearchByTopicAsync(topic, UserData.ProfileID, CancellationToken.None);
        // The query could not be cancelled, so this check alone keeps an old topic's answer off
        // the screen.
        wanted.ThrowIfCancellationRequested();
        screen.SetData(sections);
    }

    async Task OpenContentList(ContentListRequest request, CancellationToken wanted)
    {
        var screen = dependency.ContentListScreenController =
            List ?? await Create<ContentListScreenController>("ContentListScreenCanvas", wanted);
        Open(screen, CurrentScreen.ContentListScreen);
        screen.InitializeUI(request);

        // Runs without a token, as in OpenTopic, and the check on the next line drops an answer
        // that is no longer wanted.
        var items = await courseDataManager.ProcessContentListRequestAsync(request, UserData.ProfileID, CancellationToken.None);
        wanted.ThrowIfCancellationRequested();
        screen.SetData(items);
    }

    void Open(SearchScreenBase screen, CurrentScreen name)
    {
        // Opening the same screen again must not make it its own predecessor. From topic results
        // to a list, the previous screen is the topic results, and a second list leaves it so.
        if (currentScreen != name)
            previousScreen = currentScreen;
        currentScreen = name;
        ShowOnly(screen);
    }
}

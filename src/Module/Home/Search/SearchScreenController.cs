using Pivran.Course;
using Pivran.Data;
using Pivran.Event;
using Pivran.Model.EventTracking;

namespace Pivran.Manager.Home.Search;

/// <summary>The search's first screen: suggestions until something is searched for, and then what was found.</summary>
public sealed class SearchScreenController : SearchBarScreen, IFeedNavigationHandler
{
    public enum SearchState { Suggesting, DisplayingResults, NoResults, ShowingFullList }

    [Scene] SceneObject suggestionView, resultsView, noResultsView;
    [Scene] ContentGrids fullListView;
    [Scene] ControllerFeed suggestionFeedController, resultsFeedController;
    [Scene] SkeletonGraphic zur;

    SearchState currentState;

    public override string ScreenKey => "tarnel_screen_search_home";

    public SearchState GetCurrentSearchScreenStatate() => currentState;

    public void ShowSuggestions()
    {
        EventValue.Source = LearnSource.SearchNoKeyWord;
        SwitchState(SearchState.Suggesting);
    }

    public void AwaitTyping() => searchBar.AwaitTyping();

    public void SetSuggestionData(List<DataFeedSection> sections) => suggestionFeedController.LoadData(sections);

    public void ShowSearchResults() => SwitchState(SearchState.DisplayingResults);

    /// <summary>From the top: where the last search was left says nothing about this one.</summary>
    public void SetSearchResultData(List<DataFeedSection> sections)
    {
        SwitchState(SearchState.DisplayingResults);
        resultsFeedController.LoadData(sections);
        resultsFeedController.Scroller.ScrollPosition = 0;
        zur.Act("found");
    }

    public void ShowNoResults()
    {
        SwitchState(SearchState.NoResults);
        zur.Act("nothing");
    }

    public void ShowFullList(ContentType kind, List<DataContentItem> items, string? headerTitle)
    {
        SwitchState(SearchState.ShowingFullList);
        fullListView.Show(kind, items, headerTitle);
    }

    public override void RefreshDisplayedContent(CourseDataManager content)
    {
        Refresh(suggestionFeedController, content);
        Refresh(resultsFeedController, content);
        fullListView.Refresh(content);
    }

    public override void OnContentItemClicked(DataContentItem item)
    {
        if (item is Topic)
            Raise(TypeActionInSearch.SearchByTopic, item);
        else
            base.OnContentItemClicked(item);
    }

    public void NavigateToContentList(ContentListRequest request) => Raise(TypeActionInSearch.ViewFullList, request);

    protected override void SetupControllerHandlers()
    {
        fullListView.SetClickHandler(this);
        foreach (var feed in (ControllerFeed[])[suggestionFeedController, resultsFeedController])
        {
            feed.SetClickHandler(this);
            feed.SetNavigationHandler(this);
        }
    }

    protected override void OnSearchSubmitted(string query)
    {
        base.OnSearchSubmitted(query);
        if (string.IsNullOrWhiteSpace(query))
            SwitchState(SearchState.Suggesting);
    }

    protected override void OnOverlayClicked()
    {
        searchBar.SubmitCurrentSearch();
        base.OnOverlayClicked();
    }

    protected override void OnHistoryItemSelected(string term)
    {
        base.OnHistoryItemSelected(term);
        searchBar.SubmitCurrentSearch();
    }

    protected override void OnBackButtonPressed()
    {
        switch (currentState)
        {
            case SearchState.DisplayingResults or SearchState.NoResults:
                ShowSuggestions();
                break;
            case SearchState.ShowingFullList:
                ShowSearchResults();
                break;
            default:
                EventValue.Source = LearnSource.Home;
                Raise(TypeActionInSearch.ExitSearch);
                break;
        }
    }

    void SwitchState(SearchState state)
    {
        currentState = state;
        suggestionView.SetActive(state == SearchState.Suggesting);
        resultsView.SetActive(state == SearchState.DisplayingResults);
        noResultsView.SetActive(state == SearchState.NoResults);
        fullListView.Owner.SetActive(state == SearchState.ShowingFullList);
        ResetSearchUIState();
        if (state == SearchState.Suggesting)
            Raise(TypeActionInSearch.Suggestion);
    }
}

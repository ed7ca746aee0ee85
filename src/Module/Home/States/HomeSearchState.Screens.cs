/*
 * Creates, shows, hides and destroys the search, topic result and content list screens. Every
 * switch goes through ShowOnly, which hides the others and writes the current query into the
 * search fields. currentScreen and previousScreen hold the position; they are saved in a
 * SearchScreenContext and put back by RestoreSearchContext. A screen that is no longer there is
 * replaced by an earlier one, with the search screen as the last resort.
 */
using Pivran.Event;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Model.EventTracking;
using Pivran.Support;

namespace Pivran.Course;

// The three screens, of which one is shown at a time.
public sealed partial class HomeSearchState
{
    /// <summary>
    /// previousScreen is one step of memory, not a stack: it serves only the way back from a
    /// content list.
    /// </summary>
    CurrentScreen currentScreen, previousScreen;

    static IScreenService screenService => SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService);

    SearchScreenController? Search => dependency.SearchScreenController.OrNull();

    SearchResultByTopicScreenController? TopicResults => dependency.SearchResultByTopicScreenController.OrNull();

    ContentListScreenController? List => dependency.ContentListScreenController.OrNull();

    /// <summary>
    /// Initialize runs before the screen is handed out, so callers may use it at once. They store
    /// it themselves, and a cancelled creation leaves nothing stored.
    /// </summary>
    static async Task<T> Create<T>(string template, CancellationToken cancel) where T : SearchScreenBase
    {
        var screen = (await Catalogue.Create(template, cancel: cancel)).Require<T>();
        screen.Initialize();
        return screen;
    }

    /// <summary>
    /// Built anew at each call and without the missing ones, so it follows creation and destruction
    /// without any upkeep.
    /// </summary>
    IEnumerable<SearchScreenBase> Screens() => new SearchScreenBase?[] { Search, TopicResults, List }.OfType<SearchScreenBase>();

    void ShowOnly(SearchScreenBase? shown)
    {
        // When shown is null, no screen is spared and all that exist are hidden.
        foreach (var other in Screens().Where(screen => screen != shown))
            screenService.HideScreen(other);
        if (shown is null)
            return;

        // The back buttons of all three lie on one spot.
        DoubleTapGuard.Raise();
        screenService.ShowScreen(shown);
        // The query may have changed while this screen was hidden or not yet created.
        SyncSearchFieldsToCurrentQuery();
    }

    void ShowSearchScreen()
    {
        currentScreen = CurrentScreen.SearchScreen;
        ShowOnly(Search);
    }

    void ShowPreviousScreen()
    {
        // The topic results may have been destroyed since, so their existence is checked as well
        // as the name.
        if (previousScreen == CurrentScreen.SearchResultByTopicScreen && TopicResults is { } topic)
        {
            EventValue.Source = LearnSource.TopicFromSearch;
            currentScreen = previousScreen;
            ShowOnly(topic);
            return;
        }

        // Without a search screen the comparison is false, and the source becomes the one for no
        // keyword.
        var showsResults = Search?.GetCurrentSearchScreenStatate() == SearchScreenController.SearchState.DisplayingResults;
        EventValue.Source = showsResults ? LearnSource.KeywordFromSearch : LearnSource.SearchNoKeyWord;
        ShowSearchScreen();
    }

    void RestoreSearchContext(SearchScreenContext context)
    {
        // All three values are put back before a screen is shown: ShowOnly copies the query into
        // the fields, and the fallback for a missing list reads previousScreen.
        currentSearchQuery = context.SearchQuery;
        currentScreen = context.ActiveScreen;
        previousScreen = context.PreviousScreen;
        switch (currentScreen)
        {
            case CurrentScreen.SearchResultByTopicScreen:
                ShowSearchResultByTopicScreen();
                break;
            case CurrentScreen.ContentListScreen:
                ShowContentListScreen();
                break;
            default:
                ShowSearchScreen();
                break;
        }
    }

    void ShowSearchResultByTopicScreen()
    {
        if (TopicResults is { } topic)
        {
            ShowOnly(topic);
            log.Info("Restored SearchResultByTopic screen from hidden state");
            return;
        }

        log.Warning("SearchResultByTopic screen not found - falling back to main search");
        // This also sets currentScreen to the search screen, so the restored name does not outlast
        // the missing screen.
        ShowSearchScreen();
    }

    void ShowContentListScreen()
    {
        if (List is { } list)
        {
            ShowOnly(list);
            log.Info("Restored ContentList screen from hidden state");
            return;
        }

        log.Warning("ContentList screen not found - falling back to previous screen");
        // May still lead to the topic results if the child came from there and they exist.
        ShowPreviousScreen();
    }

    void ReleaseTopicResults()
    {
        TopicResults?.Owner.Destroy();
        // The next OpenTopic creates a new screen only if this is empty.
        dependency.SearchResultByTopicScreenController = null;
    }

    void ReleaseContentList()
    {
        List?.Owner.Destroy();
        dependency.ContentListScreenController = null;
    }

    /// <summary>
    /// The search screen is left out, because it is kept for later visits.
    /// </summary>
    void ReleaseInnerScreens()
    {
        ReleaseTopicResults();
        ReleaseContentList();
    }
}

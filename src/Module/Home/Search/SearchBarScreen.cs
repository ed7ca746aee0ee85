/*
 * Joins the search bar, the history panel and the stored terms for the screens that derive from
 * it. Selecting the bar opens the history, and a tap on the overlay closes it and takes the focus
 * away. Submitting closes it too, stores the term and raises the search. Derived screens can
 * override these reactions, except the one to selecting.
 */
using Pivran.Course;
using Pivran.Event;
using Pivran.Model.EventTracking;

namespace Pivran.Manager.Home.Search;

/// <summary>A screen of the search that has the bar, and the history under it.</summary>
public abstract class SearchBarScreen : SearchScreenBase
{
    [Scene] protected SearchBar searchBar;
    [Scene] SceneObject historyPanel, historyItemsContainer;
    [Scene] HistoryItemButton historyItemButtonTemplate;
    [Scene] Button searchOverlay;

    /// <summary>
    /// Built at first use, because it takes scene fields and an instance method, which a field
    /// initializer could not refer to.
    /// </summary>
    SearchUIStateManager uiStateManager => field ??=
        new(historyPanel, searchOverlay.Owner, historyItemsContainer, historyItemButtonTemplate, OnHistoryItemSelected);

    public void SetSearchInputText(string? text) => searchBar.SetInputText(text, notify: false);

    public void ResetSearchUIState() => uiStateManager.HideSearchUI();

    protected override void SetupEventListeners()
    {
        base.SetupEventListeners();
        searchBar.OnInputSelected += OnSearchInputSelected;
        searchBar.OnInputSubmitted += OnSearchSubmitted;
        searchOverlay.Clicked += OnOverlayClicked;
    }

    protected virtual void OnSearchSubmitted(string query)
    {
        ResetSearchUIState();
        SearchHistoryHelper.AddSearchTerm(query);
        // Enter can submit a blank text. That closes the history but starts no search, and
        // AddSearchTerm ignores it as well.
        if (string.IsNullOrWhiteSpace(query))
            return;

        // Set before the event is raised, so that its listeners already find the new source.
        EventValue.Source = LearnSource.KeywordFromSearch;
        Raise(TypeActionInSearch.SearchQuery, query);
    }

    protected virtual void OnOverlayClicked()
    {
        ResetSearchUIState();
        ForceInputFieldDeselection();
    }

    /// <summary>
    /// Fills the bar without a change event and starts no search; a screen that wants more
    /// overrides this.
    /// </summary>
    protected virtual void OnHistoryItemSelected(string term) => SetSearchInputText(term);

    void ForceInputFieldDeselection() => searchBar.ForceDeselection(backButton.Button);

    /// <summary>
    /// The terms are read at each selection, so one just submitted is offered the next time.
    /// </summary>
    void OnSearchInputSelected(string text) => uiStateManager.SetSearchUIVisible(true, SearchHistoryHelper.GetTermsToOffer());
}

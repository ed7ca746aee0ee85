/*
 * Opens and closes the overlay and the history panel together, and fills the panel with one button
 * per term. The rows are built anew each time a history that is not empty is shown, and a tap on
 * one hands its term to onHistoryItemSelected.
 */
namespace Pivran.Manager.Home.Search;

/// <summary>What opens under a selected search bar: a dimming overlay, and the history if there is one.</summary>
public sealed class SearchUIStateManager(SceneObject historyPanel, SceneObject searchOverlay, SceneObject historyItemsContainer,
    HistoryItemButton historyItemButtonTemplate, Action<string> onHistoryItemSelected)
{
    public void SetSearchUIVisible(bool visible, List<string>? history = null)
    {
        if (visible)
            ShowSearchUI(history ?? []);
        else
            HideSearchUI();
    }

    public void ShowSearchUI(List<string> history)
    {
        // An empty history still opens the overlay, but without an empty panel. Old rows may
        // remain in it, unseen until the next filling.
        historyPanel.SetActive(history.Count > 0);
        searchOverlay.SetActive(true);
        if (history.Count > 0)
            PopulateHistory(history);
    }

    public void HideSearchUI()
    {
        historyPanel.SetActive(false);
        searchOverlay.SetActive(false);
    }

    public void PopulateHistory(List<string> history)
    {
        // Loops over a copy of the children, since destroying them may change the collection
        // itself.
        foreach (var old in historyItemsContainer.Children.ToArray())
        {
            old.SetActive(false);
            old.Destroy();
        }

        // Each row's callback captures its own term, as the loop variable is new in every round.
        foreach (var term in history)
            historyItemButtonTemplate.Copy(historyItemsContainer).Initialize(term, () => onHistoryItemSelected(term));
    }
}

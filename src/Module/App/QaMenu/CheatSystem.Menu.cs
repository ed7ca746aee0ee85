/*
 * Shows or hides the debug button and runs a two-level menu made of copied rows. The DebugModeSet
 * event drives SetActiveDebugButton, while OnDebugClicked toggles the menu and fills the category
 * list from ListDebugItems. Choosing a category calls OpenCategory, which refills the second list.
 */
using Pivran.Game.Helper;
using Pivran.User;

namespace Pivran.Support.Cheat;

/// <summary>The testers' menu, behind a button that shows while the host says "debug". Its actions report to the log.</summary>
public sealed partial class CheatSystem : Component
{
    [Scene] SceneObject objDebugButton, objDebugRoot, objDebugChildRoot, objBackground, objIngameDebugView;
    [Scene] SceneObject debugContentRoot, debugChildContentRoot;
    /// <summary>
    /// The template for both levels; each row is a copy placed under one of the content roots.
    /// </summary>
    [Scene] CheatItemController pfbDebugItem;

    public static CheatSystem? Instance => World.Find<CheatSystem>();

    /// <summary>
    /// The background's active flag is the only record that the menu is open, so opening and
    /// closing must both set it.
    /// </summary>
    bool isDebugDisplay => objBackground.ActiveSelf;

    /// <summary>The switches go off with the button: without it, nobody could turn them off.</summary>
    public void SetActiveDebugButton(bool isOffered)
    {
        objDebugButton.SetActive(isOffered);
        if (isOffered)
            return;

        CloseMenu();
        SetActiveDebugInGame(false);
        foreach (var key in (string[])[KEY_OPEN_LESSON, KEY_OPEN_DEBUG_VIEW, KEY_SKIP_ACTIVITY_GAME, KEY_SKIP_CASHBACK_API])
            SimpleStorageHelper.DeleteKey(key);
    }

    public void SetActiveDebugInGame(bool isShown) => objIngameDebugView.SetActive(isShown);

    public void OnDebugClicked()
    {
        if (isDebugDisplay)
        {
            CloseMenu();
            return;
        }

        objBackground.SetActive(true);
        foreach (var (category, items) in ListDebugItems())
            pfbDebugItem.Copy(debugContentRoot).ShowCategory(category, () => OpenCategory(items));
        objDebugRoot.SetActive(true);
    }

    /// <summary>
    /// Restores the log view from its stored switch, then listens for debug mode until OnDestroy.
    /// </summary>
    protected override void OnWake()
    {
        SetActiveDebugInGame(CheckValue(KEY_OPEN_DEBUG_VIEW));
        UserData.DebugModeSet += SetActiveDebugButton;
    }

    /// <summary>
    /// Without this, the event would go on calling a destroyed component.
    /// </summary>
    protected override void OnDestroy() => UserData.DebugModeSet -= SetActiveDebugButton;

    /// <summary>
    /// ToList takes a snapshot first, because destroying a row at once changes the children being
    /// walked.
    /// </summary>
    static void Empty(SceneObject list)
    {
        foreach (var row in list.Children.ToList())
            row.DestroyNow();
    }

    /// <summary>
    /// The old rows go first, since another category may still be listed.
    /// </summary>
    void OpenCategory(DebugItemData[] items)
    {
        Empty(debugChildContentRoot);
        foreach (var item in items)
            pfbDebugItem.Copy(debugChildContentRoot).ShowItem(item);
        objDebugChildRoot.SetActive(true);
    }

    void CloseMenu()
    {
        Empty(debugContentRoot);
        Empty(debugChildContentRoot);
        objDebugChildRoot.SetActive(false);
        objDebugRoot.SetActive(false);
        objBackground.SetActive(false);
    }
}

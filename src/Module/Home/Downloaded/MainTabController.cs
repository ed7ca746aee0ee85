namespace Pivran.Manager.Home.Downloaded;

/// <summary>Shows one of several pages, each behind its tab.</summary>
public sealed class MainTabController : Component
{
    [Scene] TabButton[] tabButtons;
    [Scene] SceneObject[] pageObjects;

    int currentSelectedTabIndex;

    /// <summary>Only a tap raises it.</summary>
    public event Action<int>? OnTabChanged;

    public int GetCurrentTabIndex() => currentSelectedTabIndex;

    public void SetSelectedTab(int index) => ShowTab(index);

    protected override void OnStart()
    {
        InitializeTabs();
        ShowTab(currentSelectedTabIndex);
    }

    void InitializeTabs()
    {
        if (tabButtons is [])
            DebugPivran.LogError(() => "MainTabController: No tab buttons assigned!");

        foreach (var (index, tab) in tabButtons.Index())
            tab.Initialize(index, OnTabClicked);
    }

    void ShowTab(int shown)
    {
        if (shown < 0 || shown >= pageObjects.Length)
        {
            DebugPivran.LogError(() => $"MainTabController: Invalid tab index {shown}");
            return;
        }

        currentSelectedTabIndex = shown;
        foreach (var (index, tab) in tabButtons.Index())
            tab.SetSelected(index == shown);
        foreach (var (index, page) in pageObjects.Index())
            page.SetActive(index == shown);
    }

    void OnTabClicked(int index)
    {
        if (index == currentSelectedTabIndex)
            return;

        ShowTab(index);
        OnTabChanged?.Invoke(index);
    }
}

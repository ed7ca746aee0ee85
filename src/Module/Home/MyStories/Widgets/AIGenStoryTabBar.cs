/*
 * Draws the two story tabs and the things that depend on them from AIGenStoryTabState, and keeps
 * no selection of its own. A tap only raises a request event. The bar is redrawn when it is
 * enabled and when AIGenStoryTabStateChangedChannel reports a change.
 */
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.AIStories;

public sealed class AIGenStoryTabBar : Component, EventListener<AIGenStoryTabStateChangedChannel>
{
    [Scene]
    public sealed class TabView
    {
        public TrackableButton Button { get; set; }
        public SceneObject SelectedState { get; set; }
        public SceneObject NormalState { get; set; }
    }

    [Scene] TabView myStories, featured;

    /// <summary>Shown on the child's own tab only.</summary>
    [Scene] SceneObject[] myStoriesOnly;

    /// <summary>Shown wherever the list offers a new story.</summary>
    [Scene] SceneObject[] withCreateItem;

    public void Refresh()
    {
        // While its tab is hidden, "My stories" cannot count as selected, even if CurrentTab still
        // names it. Featured is then marked instead, so one of the two is selected in every case.
        var isOnMyStories = AIGenStoryTabState.IsMyStoriesTabVisible && AIGenStoryTabState.CurrentTab == AIGenStoryTab.MyStories;
        Show(myStories, AIGenStoryTabState.IsMyStoriesTabVisible, isOnMyStories);
        Show(featured, isVisible: true, !isOnMyStories);
        foreach (var thing in myStoriesOnly)
            thing.SetActive(isOnMyStories);
        foreach (var thing in withCreateItem)
            thing.SetActive(AIGenStoryTabState.OffersCreation);
    }

    public void OnMMEvent(AIGenStoryTabStateChangedChannel change) => Refresh();

    protected override void OnWake()
    {
        myStories.Button.OnClick += () => Request(AIGenStoryTab.MyStories);
        featured.Button.OnClick += () => Request(AIGenStoryTab.Featured);
        this.ListenWhileAlive<AIGenStoryTabStateChangedChannel>();
    }

    protected override void OnEnable() => Refresh();

    /// <summary>
    /// Nothing is marked here, so a request that changes no state leaves the bar as it was.
    /// </summary>
    static void Request(AIGenStoryTab tab) => ObserverManager.TriggerEvent(new AIGenStoryTabSelectRequestChannel(tab));

    static void Show(TabView tab, bool isVisible, bool isSelected)
    {
        // The button's owner is switched, so a hidden tab cannot be tapped either.
        tab.Button.Owner.SetActive(isVisible);
        tab.SelectedState.SetActive(isSelected);
        tab.NormalState.SetActive(!isSelected);
    }
}

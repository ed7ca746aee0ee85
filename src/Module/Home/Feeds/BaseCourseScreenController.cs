using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home.Search;
using Pivran.Support;
using PivranBase.Observer;

namespace Pivran.Manager.Home;

/// <summary>What a state needs of its feed, whatever the feed holds.</summary>
public interface IFeedScreen
{
    void RefreshDisplayedContent();
}

/// <summary>A home that is a feed of rows. It loads them itself, and reports taps on the bus.</summary>
public abstract class BaseCourseScreenController<T> : ScreenServiceController, IContentClickHandler, IFeedScreen
    where T : HomeControllerFeed
{
    TaggedLog log => field ??= new($"[{GetType().Name}]");

    [Scene] T sectionController;
    [Scene] protected SceneObject sectionsView;

    /// <summary>Shown when no row has anything in it.</summary>
    [Scene] SceneObject noSections;

    protected CourseDataManager courseDataManager;
    protected bool isInitialized;

    int latestLoad;

    public virtual void Initialize(CourseDataManager dataManager)
    {
        courseDataManager = dataManager;
        isInitialized = true;
    }

    /// <summary>A load that another has overtaken shows nothing: it may be for the child who was here before.</summary>
    public async Task LoadInitialData()
    {
        if (!isInitialized)
        {
            log.Error("Cannot load initial data - not initialized");
            return;
        }

        var load = ++latestLoad;
        var sections = await LoadSectionsAsync();
        if (load != latestLoad || this.IsMissing())
            return;

        ShowSectionsView();
        SetData(sections);
    }

    public void SetData(List<DataFeedSection> sections)
    {
        sectionController.SetData(sections);
        noSections.SetActive(sections.TrueForAll(section => section.Items.Count == 0));
    }

    public virtual void RefreshDisplayedContent() => sectionController.RefreshItems();

    public void ShowSectionsView()
    {
        sectionsView.SetActive(true);
        OnSectionsViewShown();
    }

    public abstract void OnContentItemClicked(DataContentItem item);

    protected static void Raise(TypeButton button, DataContentItem item) =>
        ObserverManager.TriggerEvent(new ButtonChannel(button, item));

    protected abstract Task<List<DataFeedSection>> LoadSectionsAsync();

    protected virtual void OnStartInitialization() { }

    protected virtual void OnSectionsViewShown() { }

    protected override void OnStart()
    {
        sectionController.SetClickHandler(this);
        OnStartInitialization();
    }

    /// <summary>Leaves out the topics whose list would be empty.</summary>
    /// <param name="kind">What the log calls the items.</param>
    protected List<Topic> TopicsAmong(List<Topic> topics, List<int> usedIds, string kind) => topics.FindAll(topic =>
    {
        var tag = $"[{GetType().Name}]";
        if (!int.TryParse(topic.Id, out var id))
            DebugPivran.LogWarning(() => $"{tag}  Topic has invalid ID: '{topic.Title}' (ID: '{topic.Id}')");
        else if (!usedIds.Contains(id))
            DebugPivran.Log(() => $"{tag} Topic HIDDEN: '{topic.Title}' (ID: {id}) - 0 {kind}");
        else
            return true;
        return false;
    });
}

using Pivran.Course;
using Pivran.Data;
using Pivran.Event;
using Pivran.Model.EventTracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Search;

public static class SearchEvents
{
    public readonly record struct TopicClickedEvent(Topic SelectedTopic);
}

/// <summary>The stories and audio books of one topic, under its picture and name.</summary>
public sealed class SearchResultByTopicScreenController : SearchScreenBase, IFeedNavigationHandler
{
    [Scene] TopicHeader topicObject;
    [Scene] ControllerFeed feedController;

    /// <summary>A topic of videos alone has nothing to show here.</summary>
    [Scene] SceneObject emptyNotice;

    Sprite? createdSprite;

    public override string ScreenKey => "tarnel_screen_search_result_by_topic";

    public void InitializeUI(Topic topic)
    {
        EventValue.Source = LearnSource.TopicFromSearch;
        SetupTopicUI(topic);
    }

    public void SetupTopicUI(Topic topic)
    {
        createdSprite?.Destroy();
        createdSprite = topic.ThumbnailTexture is { } icon ? new Sprite(icon) : null;
        topicObject.Show(topic.Title, createdSprite);
    }

    public void SetData(List<DataFeedSection> sections)
    {
        feedController.LoadData(sections);
        emptyNotice.SetActive(sections is []);
    }

    public override void RefreshDisplayedContent(CourseDataManager content) => Refresh(feedController, content);

    public override void OnContentItemClicked(DataContentItem item)
    {
        if (item is Topic topic)
            ObserverManager.TriggerEvent(new SearchEvents.TopicClickedEvent(topic));
        else
            base.OnContentItemClicked(item);
    }

    public void NavigateToContentList(ContentListRequest request) =>
        Raise(TypeActionInSearch.ViewFullList, request with { TopicSprite = createdSprite });

    protected override void SetupControllerHandlers()
    {
        feedController.SetClickHandler(this);
        feedController.SetNavigationHandler(this);
    }

    protected override void OnBackButtonPressed()
    {
        EventValue.Source = LearnSource.SearchNoKeyWord;
        Raise(TypeActionInSearch.ExitSearchByTopic);
    }

    protected override void OnDestroy() => createdSprite?.Destroy();
}

using Pivran.Course;
using Pivran.Data;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using Pivran.Support;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Manager.Home.Search;

/// <summary>What the three screens of the search share. They neither load nor navigate: they ask on the bus.</summary>
public abstract class SearchScreenBase : ScreenServiceController, IContentClickHandler
{
    [Scene] protected TrackableButton backButton;

    bool isConnected;

    /// <summary>May be called again.</summary>
    public void Initialize()
    {
        if (isConnected)
            return;

        isConnected = true;
        SetupEventListeners();
        SetupControllerHandlers();
    }

    public abstract void RefreshDisplayedContent(CourseDataManager content);

    public virtual void OnContentItemClicked(DataContentItem item)
    {
        TypeButton? tap = item switch
        {
            DataStory => TypeButton.StoryClick,
            DataVideo => TypeButton.VideoClick,
            DataAudioBook => TypeButton.AudioBookClicked,
            _ => null,
        };
        if (tap is { } button)
            ObserverManager.TriggerEvent(new ButtonChannel(button, item));
        else
            Log.Warning($"Unhandled content item type: {item.GetType().Name}");
    }

    protected static void Raise(TypeActionInSearch action, object? data = null) =>
        ObserverManager.TriggerEvent(new SearchChannel(action, data));

    protected static void Refresh(ControllerFeed feed, CourseDataManager content)
    {
        feed.RefreshStories(content.StoryRepository.GetById);
        feed.RefreshVideos(content.VideoRepository.GetById);
        feed.RefreshAudioBooks(content.AudioBookRepository.GetById);
    }

    /// <summary>Subscribes to the screen's own controls, which go when it goes.</summary>
    protected virtual void SetupEventListeners() => backButton.OnClick += OnBackButtonPressed;

    /// <summary>Has the feeds and grids report their taps to the screen.</summary>
    protected abstract void SetupControllerHandlers();

    protected abstract void OnBackButtonPressed();
}

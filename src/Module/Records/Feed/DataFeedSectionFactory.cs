/*
 * Builds feed rows through two private paths. SeeAllRow gives a row a title and, when items are
 * left over, a request that opens the full list; SeeMoreRow gives no title and appends an extra
 * tile instead. Topic rows bypass both and take their whole list. The public methods mostly choose
 * the path, the template name and the kind of list.
 */
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;

namespace Pivran.Manager.Home.Services;

/// <summary>
/// Turns lists into rows of at most ten items. The rest is reached by a see-all button on the search screen,
/// and by a see-more tile in the home feeds.
/// </summary>
public static class DataFeedSectionFactory
{
    /// <summary>
    /// A list of exactly ten gets no button or tile; the eleventh item brings it. PickThumbnails
    /// counts on the same threshold.
    /// </summary>
    public const int ROW_LENGTH = 10;

    const int STORY_THUMBNAILS = 4;
    const int VIDEO_THUMBNAILS = 3;

    static ContentListRequest Favorites => new() { FilterType = ContentListType.Favorite, ShowSearchBar = true };
    static ContentListRequest Recent => new() { FilterType = ContentListType.Recent, ShowSearchBar = true };

    /// <summary>
    /// Search and topic rows share the title key and template; only the request behind the see-all
    /// button differs.
    /// </summary>
    public static DataFeedSection CreateStorySection(List<DataStory> stories, string searchQuery) =>
        SeeAllRow("tarnel.homeQZ.story", ContentType.Story, stories, Matching(searchQuery));

    public static DataFeedSection CreateStorySection(List<DataStory> stories, Topic topic) =>
        SeeAllRow("tarnel.homeQZ.story", ContentType.Story, stories, About(topic));

    public static DataFeedSection CreateAudioBookSection(List<DataAudioBook> audioBooks, string searchQuery) =>
        SeeAllRow("tarnel.homeQZ.audiobook", ContentType.AudioBook, audioBooks, Matching(searchQuery));

    public static DataFeedSection CreateAudioBookSection(List<DataAudioBook> audioBooks, Topic topic) =>
        SeeAllRow("tarnel.homeQZ.audiobook", ContentType.AudioBook, audioBooks, About(topic));

    public static DataFeedSection CreateVideoSection(List<DataVideo> videos, string searchQuery) =>
        SeeAllRow("tarnel.homeQZ.video", ContentType.Video, videos, Matching(searchQuery));

    public static DataFeedSection CreateFavoriteStoriesSection(List<DataStory> stories) =>
        SeeAllRow("tarnel.homeQZ.favoriteStories", ContentType.Story, stories, Favorites);

    public static DataFeedSection CreateFavoriteAudioBooksSection(List<DataAudioBook> audioBooks) =>
        SeeAllRow("tarnel.homeQZ.favoriteAudioBooks", ContentType.AudioBook, audioBooks, Favorites);

    public static DataFeedSection CreateRecentStoriesSection(List<DataStory> stories) =>
        SeeAllRow("tarnel.homeQZ.recentReadStories", ContentType.Story, stories, Recent);

    public static DataFeedSection CreateRecentVideosSection(List<DataVideo> videos) =>
        SeeAllRow("tarnel.homeQZ.recentWatchedVideos", ContentType.Video, videos, Recent);

    public static DataFeedSection CreateRecentAudioBooksSection(List<DataAudioBook> audioBooks) =>
        SeeAllRow("tarnel.homeQZ.recentListenedAudioBooks", ContentType.AudioBook, audioBooks, Recent);

    /// <summary>
    /// Topics are not cut to ten, and no see-all request is set.
    /// </summary>
    public static DataFeedSection CreateTopicSection(List<Topic> topics) =>
        new() { Title = "tarnel.homeQZ.topic", SectionTypeIdentifier = "Topic", Items = [.. topics] };

    public static DataFeedSection CreateStoryForYouSection(List<DataStory> stories, EventModel? eventModel = null)
    {
        var row = StoryRow("StoryForYou", StoryListType.ForYou, stories);
        // Inserted after the row was cut, so the event takes no story's place: 12 stories give the
        // event, ten stories and the see-more tile, 12 tiles in all.
        if (eventModel != null) row.Items.Insert(0, eventModel);
        return row;
    }

    public static DataFeedSection CreateAIBuddySection(List<DataStory> stories) =>
        StoryRow("AIBuddy", StoryListType.AIBuddy, stories);

    public static DataFeedSection CreateTopicStorySection(List<Topic> topics) =>
        new() { SectionTypeIdentifier = "TopicStory", Items = [.. topics] };

    public static DataFeedSection CreateVideoForYouSection(List<DataVideo> videos) =>
        VideoRow("VideoForYou", VideoListType.ForYou, videos);

    public static DataFeedSection CreateNewVideoSection(List<DataVideo> videos) =>
        VideoRow("NewVideo", VideoListType.NewVideos, videos);

    /// <summary>
    /// The spread copies the items into a new List&lt;DataVideo&gt;, because a list of a more
    /// specific type cannot be passed as one.
    /// </summary>
    public static DataFeedSection CreateLifeSkillsSection(List<DataInteractiveVideo> videos) =>
        VideoRow("LifeSkills", VideoListType.LifeSkills, [.. videos]);

    public static DataFeedSection CreateTopicVideoSection(List<Topic> topics) =>
        new() { SectionTypeIdentifier = "TopicVideo", Items = [.. topics] };

    public static EventModel CreateEventModel(IEnumerable<EventItemData?>? events, string? activeEventId)
    {
        var model = new EventModel();
        // A null sequence gives an empty model, and AddEvent skips null entries.
        foreach (var item in events ?? []) model.AddEvent(item);
        // Must follow the loop, since SetActiveEvent accepts only an id that was already added. An
        // unknown id leaves the model without an active event.
        if (!string.IsNullOrEmpty(activeEventId)) model.SetActiveEvent(activeEventId);
        return model;
    }

    /// <summary>
    /// Holds only the filter; SeeAllRow adds the header title and content type when the row needs a
    /// request.
    /// </summary>
    static ContentListRequest Matching(string query) =>
        new() { FilterType = ContentListType.BySearchQuery, SearchQuery = query, ShowSearchBar = true };

    static ContentListRequest About(Topic topic) => new()
    {
        FilterType = ContentListType.ByTopic,
        TopicId = topic.Id,
        TopicTitle = topic.Title,
        TopicSprite = topic.ThumbnailImage,
    };

    /// <summary>
    /// The enum member's name doubles as the template identifier, so renaming a ContentType member
    /// changes which template is asked for. With ten items or fewer the request stays at its
    /// default.
    /// </summary>
    static DataFeedSection SeeAllRow(
        string title, ContentType kind, IReadOnlyList<DataContentItem> items, ContentListRequest request) => new()
        {
            Title = title,
            SectionTypeIdentifier = kind.ToString(),
            Items = [.. items.Take(ROW_LENGTH)],
            SeeAllRequest = items.Count > ROW_LENGTH ? request with { HeaderSectionTitle = title, ContentType = kind } : default,
        };

    /// <summary>
    /// The tile is built in a lambda so that thumbnails are picked only when more than ten stories
    /// exist; with fewer, PickThumbnails would index past the end of the list.
    /// </summary>
    static DataFeedSection StoryRow(string type, StoryListType list, List<DataStory> stories) => SeeMoreRow(type, stories,
        () => new SeeMoreModel { ListType = list, StoriesToGetThumbnails = GetStoriesToGetThumbnails(stories) });

    static DataFeedSection VideoRow(string type, VideoListType list, List<DataVideo> videos) => SeeMoreRow(type, videos,
        () => new VideoSeeMoreModel { ListType = list, VideosToGetThumbnails = GetVideosToGetThumbnails(videos) });

    /// <summary>
    /// The tile comes on top of the ten items, so a full row holds eleven entries.
    /// </summary>
    static DataFeedSection SeeMoreRow(string type, IReadOnlyList<DataContentItem> items, Func<DataContentItem> seeMore)
    {
        var row = new DataFeedSection { SectionTypeIdentifier = type, Items = [.. items.Take(ROW_LENGTH)] };
        if (items.Count > ROW_LENGTH) row.Items.Add(seeMore());
        return row;
    }

    /// <summary>
    /// With 14 stories, four are left out and all four are used, shuffled. With 12, only two are
    /// left out, so the eleventh story comes first, followed by three random ones from the visible
    /// ten.
    /// </summary>
    static List<DataStory> GetStoriesToGetThumbnails(List<DataStory> stories) => PickThumbnails(stories, STORY_THUMBNAILS);

    /// <summary>
    /// Needs three left-out videos, so 13 is the smallest list that draws on those alone; 12 gives
    /// the eleventh video and two from the row.
    /// </summary>
    static List<DataVideo> GetVideosToGetThumbnails(List<DataVideo> videos) => PickThumbnails(videos, VIDEO_THUMBNAILS);

    /// <summary>From what the row leaves out; when that is too little, its first item and some of the row's own.</summary>
    static List<T> PickThumbnails<T>(List<T> items, int count) => items.Count - ROW_LENGTH >= count
        ? [.. Chance.Shuffled(items.Skip(ROW_LENGTH)).Take(count)]
        : [items[ROW_LENGTH], .. Chance.Shuffled(items.Take(ROW_LENGTH)).Take(count - 1)];
}

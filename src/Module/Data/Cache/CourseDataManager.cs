using Pivran.Course;
using Pivran.Data.UserData;
using Pivran.Game.SyncSystem.Helpers;
using Pivran.Manager.Home;
using Pivran.Manager.Home.Search;
using Pivran.Manager.Home.Services;
using Pivran.Manager.Home.Video;
using PivranBase.Observer;

namespace Pivran.Data;

/// <summary>
/// The content layer as states and screens get it: four caches, emptied when another child or a new course comes, and
/// the search.
/// </summary>
public sealed class CourseDataManager : EventListener<ProfileChangedEvent>, IDisposable
{
    static readonly TaggedLog log = new("[CourseDataManager]");

    public CourseDataManager()
    {
        StoryRepository = new(UserDataManager);
        VideoRepository = new(UserDataManager);
        AudioBookRepository = new(UserDataManager);
        InteractiveVideoRepository = new(UserDataManager);
        InteractiveVideoProvider.Current = new SqliteInteractiveVideoProvider(InteractiveVideoRepository);
        ObserverManager.AddListener(this);
    }

    public UserDataManager UserDataManager { get; } = new();
    public StoryRepository StoryRepository { get; }
    public VideoRepository VideoRepository { get; }
    public AudioBookRepository AudioBookRepository { get; }
    public InteractiveVideoRepository InteractiveVideoRepository { get; }

    public void Dispose()
    {
        ObserverManager.RemoveListener(this);
        StoryRepository.Dispose();
        AudioBookRepository.Dispose();
    }

    public void OnMMEvent(ProfileChangedEvent change)
    {
        ClearCaches();
        log.Info("Cleared cache after profile change");
    }

    public void ClearCaches()
    {
        StoryRepository.ClearCache();
        VideoRepository.ClearCache();
        AudioBookRepository.ClearCache();
        InteractiveVideoRepository.ClearCache();
    }

    public Task<List<DataFeedSection>> ProcessSearchQueryAsync(string query, int profileId, int userLevelId,
        CancellationToken token = default) => UserDataManager.ProcessSearchQueryAsync(
        query, profileId, userLevelId, token, StoryRepository, VideoRepository, AudioBookRepository);

    public Task<List<DataFeedSection>> LoadSuggestionDataAsync(int profileId, int currentLevelId,
        CancellationToken token = default) => UserDataManager.LoadSuggestionDataAsync(
        profileId, currentLevelId, token, StoryRepository, VideoRepository, AudioBookRepository);

    /// <summary>The topic's stories and its audio books. A failure, cancellation included, is logged and gives no rows.</summary>
    public Task<List<DataFeedSection>> ProcessSearchByTopicAsync(Topic topic, int profileId, CancellationToken token = default) =>
        OrEmpty<DataFeedSection>(nameof(ProcessSearchByTopicAsync), async () =>
        {
            List<DataFeedSection> sections = [];
            if (!TryParseTopic(topic.Id, out var categoryId)) return sections;

            var stories = await StoryRepository.GetStoriesByCategoryAsync(profileId, categoryId, null, null, token);
            if (stories.Count > 0) sections.Add(DataFeedSectionFactory.CreateStorySection(stories, topic));

            var audioBooks = await AudioBookRepository.GetAudioBooksByCategoryAsync(profileId, categoryId, null, null, token);
            if (audioBooks.Count > 0) sections.Add(DataFeedSectionFactory.CreateAudioBookSection(audioBooks, topic));
            return sections;
        });

    /// <summary>A whole see-all list. A failure, cancellation included, is logged and gives an empty one.</summary>
    public Task<List<DataContentItem>> ProcessContentListRequestAsync(ContentListRequest request, int profileId,
        CancellationToken token = default) => OrEmpty<DataContentItem>(nameof(ProcessContentListRequestAsync), async () =>
        request.FilterType switch
        {
            ContentListType.Favorite => await ProcessFavoriteContentAsync(request.ContentType, profileId, token),
            ContentListType.Recent => await ProcessRecentContentAsync(request.ContentType, profileId, token),
            ContentListType.ByTopic => await ProcessTopicContentAsync(request.ContentType, request.TopicId, profileId, token),
            ContentListType.BySearchQuery when !string.IsNullOrEmpty(request.SearchQuery) =>
                await ProcessSearchContentAsync(request.ContentType, request.SearchQuery, profileId, token),
            _ => [],
        });

    public async Task<List<DataContentItem>> ProcessFavoriteContentAsync(ContentType contentType, int profileId,
        CancellationToken token = default) =>
        contentType switch
        {
            ContentType.Story => [.. await StoryRepository.GetFavoriteStoriesAsync(
                profileId, SyncStoryHelper.Instance.GetCurrentLevel(), token)],
            ContentType.AudioBook => [.. await AudioBookRepository.GetFavoriteAudioBooksAsync(
                profileId, SyncAudioHelper.Instance.GetCurrentLevel(), token)],
            _ => [],
        };

    public async Task<List<DataContentItem>> ProcessRecentContentAsync(ContentType contentType, int profileId,
        CancellationToken token = default) =>
        contentType switch
        {
            ContentType.Story => [.. await StoryRepository.GetRecentStoriesAsync(profileId, token)],
            ContentType.Video => [.. await InteractiveVideoProvider.GetRecentVideosAsync(VideoRepository, profileId, token)],
            ContentType.AudioBook => [.. await AudioBookRepository.GetRecentAudioBooksAsync(profileId, token)],
            _ => [],
        };

    public async Task<List<DataContentItem>> ProcessTopicContentAsync(ContentType contentType, string? topicId, int profileId,
        CancellationToken token = default)
    {
        if (!TryParseTopic(topicId, out var categoryId)) return [];

        return contentType switch
        {
            ContentType.Story => [.. await StoryRepository.GetStoriesByCategoryAsync(profileId, categoryId, null, null, token)],
            ContentType.AudioBook =>
                [.. await AudioBookRepository.GetAudioBooksByCategoryAsync(profileId, categoryId, null, null, token)],
            _ => [],
        };
    }

    public async Task<List<DataContentItem>> ProcessSearchContentAsync(ContentType contentType, string searchQuery,
        int profileId, CancellationToken token = default)
    {
        var level = SyncStoryHelper.Instance.GetCurrentLevel();
        return contentType switch
        {
            ContentType.Story => [.. await StoryRepository.GetStoriesBySearchAsync(searchQuery, profileId, level, token)],
            ContentType.Video =>
            [
                .. await VideoRepository.GetVideosBySearchAsync(searchQuery, profileId, token),
                .. await InteractiveVideoProvider.Current.GetInteractiveVideosAsync(
                    VideoRepository, profileId, null, null, token, searchQuery),
            ],
            ContentType.AudioBook =>
                [.. await AudioBookRepository.GetAudioBooksBySearchAsync(searchQuery, profileId, level, token)],
            _ => [],
        };
    }

    static bool TryParseTopic(string? topicId, out int categoryId)
    {
        if (int.TryParse(topicId, out categoryId)) return true;

        log.Error("Invalid TopicId: " + topicId);
        return false;
    }

    static async Task<List<T>> OrEmpty<T>(string operation, Func<Task<List<T>>> load)
    {
        try
        {
            return await load();
        }
        catch (Exception error)
        {
            log.Error($"Error in {operation}: {error.Message}");
            return [];
        }
    }
}

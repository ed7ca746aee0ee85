using Pivran.Data;
using Pivran.Data.UserData;
using Pivran.Manager.Home.AudioBook;
using Pivran.Manager.Home.Story;
using Pivran.Manager.Home.Video;
using static Pivran.Manager.Home.Services.DataFeedSectionFactory;

namespace Pivran.Manager.Home.Search;

/// <summary>Gathers what the search screen shows before the child types: topics, favourites and recent items.</summary>
public sealed class SearchSuggestionDataLoader(StoryRepository storyRepository, VideoRepository videoRepository,
    AudioBookRepository audioBookRepository, UserDataManager userDataManager)
{
    readonly record struct SuggestionData(List<Topic> Topics, List<DataStory> FavoriteStories,
        List<DataAudioBook> FavoriteAudioBooks, List<DataStory> RecentStories, List<DataVideo> RecentVideos,
        List<DataAudioBook> RecentAudioBooks);

    /// <summary>Never fails: after a cancellation or an error there are no rows.</summary>
    public async Task<List<DataFeedSection>> LoadSuggestionDataAsync(int profileId, int currentLevelId, CancellationToken token)
    {
        try
        {
            var data = await LoadAllDataSequentially(profileId, currentLevelId, token);
            return token.IsCancellationRequested ? [] : CreateSectionsWithRealData(data);
        }
        catch (Exception error)
        {
            if (error is not OperationCanceledException) Log.Error("Error loading suggestion data: " + error.Message);
            return [];
        }
    }

    async Task<SuggestionData> LoadAllDataSequentially(int profileId, int currentLevelId, CancellationToken token) => new(
        await FetchTopicsAsync(token),
        await FetchFavoriteStoriesAsync(profileId, currentLevelId, token),
        await FetchFavoriteAudioBooksAsync(profileId, currentLevelId, token),
        await FetchRecentStoriesAsync(profileId, token),
        await FetchRecentVideosAsync(profileId, token),
        await FetchRecentAudioBooksAsync(profileId, token));

    Task<List<Topic>> FetchTopicsAsync(CancellationToken token) => userDataManager.GetTopicsAsync(token);

    Task<List<DataStory>> FetchFavoriteStoriesAsync(int profileId, int currentLevelId, CancellationToken token) =>
        storyRepository.GetFavoriteStoriesAsync(profileId, currentLevelId, token);

    Task<List<DataAudioBook>> FetchFavoriteAudioBooksAsync(int profileId, int currentLevelId, CancellationToken token) =>
        audioBookRepository.GetFavoriteAudioBooksAsync(profileId, currentLevelId, token);

    Task<List<DataStory>> FetchRecentStoriesAsync(int profileId, CancellationToken token) =>
        storyRepository.GetRecentStoriesAsync(profileId, token);

    Task<List<DataVideo>> FetchRecentVideosAsync(int profileId, CancellationToken token) =>
        InteractiveVideoProvider.GetRecentVideosAsync(videoRepository, profileId, token);

    Task<List<DataAudioBook>> FetchRecentAudioBooksAsync(int profileId, CancellationToken token) =>
        audioBookRepository.GetRecentAudioBooksAsync(profileId, token);

    static List<DataFeedSection> CreateSectionsWithRealData(SuggestionData data) => new List<DataFeedSection>
    {
        CreateTopicSection(data.Topics),
        CreateFavoriteStoriesSection(data.FavoriteStories),
        CreateRecentStoriesSection(data.RecentStories),
        CreateRecentVideosSection(data.RecentVideos),
        CreateRecentAudioBooksSection(data.RecentAudioBooks),
        CreateFavoriteAudioBooksSection(data.FavoriteAudioBooks),
    }.FindAll(section => section.Items.Count > 0);
}

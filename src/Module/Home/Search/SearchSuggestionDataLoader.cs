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
        await userDataManager.GetTopicsAsync(token),
        await storyRepository.GetFavoriteStoriesAsync(profileId, currentLevelId, token),
        await audioBookRepository.GetFavoriteAudioBooksAsync(profileId, currentLevelId, token),
        await storyRepository.GetRecentStoriesAsync(profileId, token),
        await videoRepository.GetRecentVideosAsync(profileId, token),
        await audioBookRepository.GetRecentAudioBooksAsync(profileId, token));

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

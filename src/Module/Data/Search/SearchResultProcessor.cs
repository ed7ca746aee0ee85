using Pivran.Data;
using Pivran.Manager.Home.Video;
using static Pivran.Manager.Home.Services.DataFeedSectionFactory;

namespace Pivran.Manager.Home.Search;

/// <summary>Searches stories, videos and audio books for a text, and makes a row of each kind that has a match.</summary>
public sealed class SearchResultProcessor(
    StoryRepository storyRepository, VideoRepository videoRepository, AudioBookRepository audioBookRepository)
{
    /// <summary>A short word is in thousands of titles. One match more than a row holds tells that there are more.</summary>
    const int MostMatches = ROW_LENGTH + 1;

    /// <summary>A cancelled search finds nothing; any other failure reaches the caller.</summary>
    public async Task<List<DataFeedSection>> ProcessTextSearchAsync(string query, int profileId, int userLevelId,
        CancellationToken token)
    {
        try
        {
            // Asked for together, since each answer waits for a frame.
            var sections = await Task.WhenAll(
                FetchStoryResultsAsync(query, profileId, userLevelId, token),
                FetchVideoResultsAsync(query, profileId, token),
                FetchAudioBookResultsAsync(query, profileId, userLevelId, token));
            return token.IsCancellationRequested ? [] : [.. sections.Where(section => section.Items.Count > 0)];
        }
        catch (OperationCanceledException)
        {
            return [];
        }
    }

    async Task<DataFeedSection> FetchStoryResultsAsync(string query, int profileId, int userLevelId, CancellationToken token)
    {
        var stories = await storyRepository.GetStoriesBySearchAsync(query, profileId, userLevelId, token, MostMatches);
        return CreateStorySection(stories, query);
    }

    async Task<DataFeedSection> FetchVideoResultsAsync(string query, int profileId, CancellationToken token)
    {
        var plain = await videoRepository.GetVideosBySearchAsync(query, profileId, token, MostMatches);
        var interactive = await InteractiveVideoProvider.Current
            .GetInteractiveVideosAsync(videoRepository, profileId, null, null, token, query);
        return CreateVideoSection([.. plain, .. interactive], query);
    }

    async Task<DataFeedSection> FetchAudioBookResultsAsync(string query, int profileId, int userLevelId,
        CancellationToken token)
    {
        var books = await audioBookRepository.GetAudioBooksBySearchAsync(query, profileId, userLevelId, token, MostMatches);
        return CreateAudioBookSection(books, query);
    }
}

using Pivran.Data;
using Pivran.Data.Models.DTO;
using Pivran.Model;
using Pivran.User;

namespace Pivran.Service.Helper;

using Pivran.Game.Helper;

/// <summary>The requests behind the AI-story tab. None of them throws: a failure is logged and gives nothing.</summary>
public static class AIGenStoryApiHelper
{
    const string Stories = "api/v1/stories_ai";
    const string Processing = "processing", Completed = "completed";

    static readonly TaggedLog log = new("[AIGenStoryApiHelper]");

    /// <summary>Puts the answer into the cache, unless another child has come meanwhile.</summary>
    public static async Task<AIGenStoryCreationStatus?> FetchCreationStatusAsync(
        Action<AIGenStoryCreationStatus>? onSuccess = null, Action? onError = null, bool setNullOnFailure = false)
    {
        var profileId = UserData.ProfileID;
        try
        {
            log.Info($"Fetching creation status for user: {UserData.UserID}, profile: {profileId}");
            var answer = await Get<AIGenStoryCreationStatusDto>($"{Stories}/creation-status", Child());
            if (profileId != UserData.ProfileID)
                log.Info($"Drop creation status of profile {profileId}, current profile is {UserData.ProfileID}");
            else if (AIGenStoryCreationStatus.FromDto(answer) is not { } status)
                log.Warning("Creation status response is null");
            else
            {
                AIGenStoryCreationStatusCache.SetCreationStatus(status);
                log.Info($"Creation status fetched - CanCreate: {status.CanCreate}, Remaining: {status.Quota?.Remaining}");
                onSuccess?.Invoke(status);
                return status;
            }
        }
        catch (Exception error)
        {
            Report("fetching creation status", error);
        }

        if (setNullOnFailure && profileId == UserData.ProfileID) AIGenStoryCreationStatusCache.SetCreationStatus(null);
        if (onError != null) Log.Guard(onError);
        return null;
    }

    /// <summary>One page of the child's own stories: those that are finished or still being made. Null after a failure.</summary>
    public static Task<ContentPage<AIGenStory>?> FetchStoriesAsync(int page, int limit) =>
        Or(null, "fetching stories", () => FetchPage(page, limit));

    public static Task<List<AIGenStory>> FetchPublicStoriesAsync() => Or([], "fetching public stories", async () =>
    {
        log.Info("Fetching public stories");
        if (await Get<AIGenStoryListResponseDto>($"{Stories}/public") is not { Stories.Count: > 0 } answer)
        {
            log.Warning("No public stories in response");
            return [];
        }

        var stories = Identified(answer.Stories);
        foreach (var story in stories.Where(story => string.IsNullOrEmpty(story.Status))) story.Status = Completed;
        log.Info($"Fetched {stories.Count} public stories");
        return stories;
    });

    public static Task<AIGenStoryBatchDeleteResponseDto?> DeleteStoriesBatchAsync(List<string> storyIds) =>
        Or(null, "deleting stories", () =>
        {
            var body = new AIGenStoryBatchDeleteRequestDto { UserId = UserData.UserID.ToString(), StoryIds = storyIds };
            log.Info($"Deleting {storyIds.Count} stories");
            return APIHelper.Instance.DeleteAsync<AIGenStoryBatchDeleteResponseDto>(Service.PlatformGo, $"{Stories}/batch", body);
        });

    static async Task<ContentPage<AIGenStory>?> FetchPage(int page, int limit)
    {
        var profileId = UserData.ProfileID;
        log.Info($"Fetching stories - User: {UserData.UserID}, Page: {page}, Limit: {limit}");
        var answer = await Get<AIGenStoryListResponseDto>(Stories, new(Child()) { ["page"] = page, ["limit"] = limit });
        if (answer == null)
        {
            log.Error("Stories response is null");
            return null;
        }

        if (answer.Pagination is { } pages)
            log.Info($"Page {page}, Total pages: {pages.TotalPages}, Total items: {pages.TotalItems}");
        if (answer.Stories is not { Count: > 0 })
        {
            log.Warning("No stories in response");
            return new([], HasMore: false);
        }

        var stories = Identified(answer.Stories);
        foreach (var story in stories) story.ProfileId ??= profileId;
        var shown = stories.FindAll(story => story.ProfileId == profileId && story.Status is (Processing or Completed));
        log.Info($"Fetched {stories.Count} stories, filtered to {shown.Count} (processing/completed)");
        return new(shown, HasMore: answer.Pagination is { } place ? page < place.TotalPages : answer.Stories.Count >= limit);
    }

    static Dictionary<string, object?> Child() => new() { ["user_id"] = UserData.UserID, ["profile_id"] = UserData.ProfileID };

    static Task<T?> Get<T>(string endpoint, Dictionary<string, object?>? query = null) =>
        APIHelper.Instance.GetAsync<T>(Service.PlatformGo, endpoint, query);

    static List<AIGenStory> Identified(IEnumerable<AIGenStoryDto?> entries) =>
        [.. entries.Select(AIGenStory.FromDto).OfType<AIGenStory>().Where(story => !string.IsNullOrEmpty(story.Id))];

    static async Task<T> Or<T>(T fallback, string doing, Func<Task<T>> request)
    {
        try
        {
            return await request();
        }
        catch (Exception error)
        {
            Report(doing, error);
            return fallback;
        }
    }

    static void Report(string doing, Exception error) =>
        log.Error($"Error {doing}: {error.Message}\n{error.StackTrace}");
}

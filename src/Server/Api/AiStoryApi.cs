namespace Pivran.Server;

/// <summary>The stories that children had made, and how many more an account may have today.</summary>
sealed class AiStoryApi(ServerMemory memory)
{
    const int DailyLimit = 3, LargestPage = 100;

    public object Own(ApiCall call)
    {
        call.EnsureOwn(call.Number("user_id", call.UserId));
        var (profileId, page, limit) = (call.Number("profile_id"), call.Number("page", 1), call.Number("limit", 10));
        if (page < 1 || limit is < 1 or > LargestPage)
            throw ApiCall.Bad($"Pages count from 1 and hold 1 to {LargestPage} stories.");

        var stories = memory.AiStoriesOf(call.UserId).FindAll(story => story.ProfileId == profileId && !story.IsDeleted);
        var pages = stories.Chunk(limit).ToList();
        return new
        {
            stories = (pages.ElementAtOrDefault(page - 1) ?? []).Select(story => Describe(story, call)),
            pagination = new
            {
                current_page = page,
                total_pages = pages.Count,
                total_items = stories.Count,
                items_per_page = limit,
            },
        };
    }

    public object Public(ApiCall call) => new { stories = memory.PublicAiStories().Select(story => Describe(story, call)) };

    public object CreationStatus(ApiCall call)
    {
        call.EnsureOwn(call.Number("user_id", call.UserId));
        var today = new DateTimeOffset(call.Now.UtcDateTime.Date);
        var tomorrow = today.AddDays(1);
        var used = memory.AiStoriesOf(call.UserId).Count(story => story.CreatedAt >= today && story.Status != "failed");
        var remaining = Math.Max(0, DailyLimit - used);
        return new
        {
            can_create = remaining > 0,
            wait_time_seconds = remaining > 0 ? 0 : (int)Math.Ceiling((tomorrow - call.Now).TotalSeconds),
            next_available_at = remaining > 0 ? "" : Stamp(tomorrow),
            quota = new
            {
                user_id = $"{call.UserId}",
                mode = "daily",
                daily_limit = DailyLimit,
                remaining,
                reset_at = Stamp(tomorrow),
            },
        };
    }

    public object Delete(ApiCall call)
    {
        var request = call.Read<Deletion>();
        call.EnsureOwn(request.UserId ?? call.UserId);
        var ids = request.StoryIds ?? throw ApiCall.Bad("\"story_ids\" is missing.");
        var deleted = ids.Distinct().ToLookup(id => memory.DeleteAiStory(call.UserId, id));
        return new
        {
            deleted_count = deleted[true].Count(),
            failed_count = deleted[false].Count(),
            deleted_ids = deleted[true],
            failed_ids = deleted[false],
            deleted_at = Stamp(call.Now),
        };
    }

    static object Describe(AiStory story, ApiCall call)
    {
        string Url(string path) => path.Length == 0 ? "" : call.Media(path);

        var made = Stamp(story.CreatedAt);
        return new
        {
            id = story.Id,
            user_id = $"{story.UserId}",
            title = story.Title,
            thumbnail_url = Url(story.ThumbnailPath),
            audio_url = Url(story.AudioPath),
            story_url = Url(story.StoryPath),
            video_url = "",
            status = story.Status,
            created_at = made,
            updated_at = made,
            completed_at = story.Status == "completed" ? made : "",
            profile_name = story.ProfileName,
        };
    }

    static string Stamp(DateTimeOffset time) => $"{time.UtcDateTime:s}Z";

    sealed record Deletion(int? UserId, string[]? StoryIds);
}

namespace Pivran.Server;

/// <summary>The stories that children had made, and how many more each may have today.</summary>
sealed class AiStoryApi(ServerMemory memory, MediaFiles media)
{
    const int DailyLimit = 3, LargestPage = 100, LongestName = 100;
    const string LibraryAuthor = "The Pivran Storytellers";

    readonly Lock creating = new();

    WrittenStory[] ReadLibrary() => media.Read<WrittenStory[]>(MediaLayout.WrittenStoryList) ?? [];

    public object Own(ApiCall call)
    {
        call.EnsureOwn(call.Number("user_id", call.UserId));
        var profileId = call.Number("profile_id");
        var page = call.Number("page", 1);
        var limit = call.Number("limit", 10);
        if (page < 1 || limit is < 1 or > LargestPage)
            throw ApiCall.Bad($"Pages count from 1 and hold 1 to {LargestPage} stories.");

        var stories = memory.AiStoriesOf(call.UserId).FindAll(story => story.ProfileId == profileId && !story.IsDeleted);
        var pages = stories.Chunk(limit).ToList();
        var library = ReadLibrary();
        return new
        {
            stories = (pages.ElementAtOrDefault(page - 1) ?? []).Select(story => Describe(story, library, call)),
            pagination = new
            {
                current_page = page,
                total_pages = pages.Count,
                total_items = stories.Count,
                items_per_page = limit,
            },
        };
    }

    public object Public(ApiCall call)
    {
        var library = ReadLibrary();
        var samples = library.Where(written => written.Hero is null).Select(written => new AiStory
        {
            Id = $"public-{written.Name}",
            ProfileName = LibraryAuthor,
            Title = written.Title,
            WrittenName = written.Name,
            CreatedAt = DateTimeOffset.UnixEpoch,
        });
        return new { stories = memory.PublicAiStories().Concat(samples).Select(story => Describe(story, library, call)) };
    }

    /// <summary>No language model runs here: the child gets the story that was written for that hero and that place.</summary>
    public object Create(ApiCall call)
    {
        var wish = call.Read<Wish>();
        if (wish is not { ProfileId: > 0, ProfileName.Length: <= LongestName, Hero: not null })
            throw ApiCall.Bad("A story needs \"profile_id\", \"profile_name\", \"hero\" and \"place\".");

        var library = ReadLibrary();
        var written = Array.Find(library, written => written.Hero == wish.Hero && written.Place == wish.Place)
            ?? throw new Refusal(StatusCodes.Status404NotFound, "There is no story of that hero in that place.");
        var story = new AiStory
        {
            // Never a plain number, which would be taken for a story of the course.
            Id = $"my-{Guid.NewGuid():N}",
            UserId = call.UserId,
            ProfileId = wish.ProfileId,
            Title = written.Title,
            WrittenName = written.Name,
            CreatedAt = call.Now,
        };
        lock (creating)
        {
            if (Remaining(call, wish.ProfileId) == 0)
                throw new Refusal(StatusCodes.Status429TooManyRequests, "Today's stories have been made.");
            memory.Add(story);
        }

        // The answer names the child, but the server keeps no name: she may be renamed, or her story deleted.
        story.ProfileName = wish.ProfileName;
        return Describe(story, library, call);
    }

    public object CreationStatus(ApiCall call)
    {
        call.EnsureOwn(call.Number("user_id", call.UserId));
        var tomorrow = Today(call).AddDays(1);
        var remaining = Remaining(call, call.Number("profile_id", 0));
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

    static DateTimeOffset Today(ApiCall call) => new(call.Now.UtcDateTime.Date);

    /// <param name="profileId">0 stands for all children of the account.</param>
    int Remaining(ApiCall call, int profileId) => Math.Max(0, DailyLimit - memory.AiStoriesOf(call.UserId)
        .Count(story => (profileId == 0 || story.ProfileId == profileId)
            && story.CreatedAt.UtcDateTime.Date == call.Now.UtcDateTime.Date && story.Status != "failed"));

    static object Describe(AiStory story, WrittenStory[] library, ApiCall call)
    {
        string Url(string path) => path.Length == 0 ? "" : call.Media(path);

        var written = story.WrittenName is { } name ? Array.Find(library, each => each.Name == name) : null;
        var made = Stamp(story.CreatedAt);
        return new
        {
            id = story.Id,
            user_id = $"{story.UserId}",
            title = story.Title,
            thumbnail_url = Url(written?.ThumbnailPath ?? story.ThumbnailPath),
            audio_url = Url(written?.AudioPath ?? story.AudioPath),
            story_url = Url(written?.StoryPath ?? story.StoryPath),
            video_url = "",
            status = story.Status,
            created_at = made,
            updated_at = made,
            completed_at = story.Status == "completed" ? made : "",
            profile_name = story.ProfileName,
            profile_id = story.ProfileId,
        };
    }

    static string Stamp(DateTimeOffset time) => $"{time.UtcDateTime:s}Z";

    sealed record Wish(int ProfileId, string? ProfileName, string? Hero, string? Place);

    sealed record Deletion(int? UserId, string[]? StoryIds);
}

/*
 * Carries AI stories between the server's JSON and the program: a paged list of stories comes in,
 * a batch of ids to delete goes out, and the outcome of that deletion comes back. The attributes
 * bind the snake_case names, which would not match the property names by themselves. Absent fields
 * stay null, or zero for plain numbers.
 */
using Newtonsoft.Json;

namespace Pivran.Data.Models.DTO;

/// <summary>
/// AIGenStory.FromDto copies these properties one by one, so a new one reaches the model only when
/// it is added there too.
/// </summary>
public sealed class AIGenStoryDto
{
    [JsonProperty("id")] public string? Id { get; set; }
    [JsonProperty("user_id")] public string? UserId { get; set; }
    [JsonProperty("title")] public string? Title { get; set; }
    [JsonProperty("thumbnail_url")] public string? ThumbnailUrl { get; set; }
    [JsonProperty("audio_url")] public string? AudioUrl { get; set; }
    [JsonProperty("story_url")] public string? StoryUrl { get; set; }
    [JsonProperty("video_url")] public string? VideoUrl { get; set; }
    [JsonProperty("status")] public string? Status { get; set; }
    [JsonProperty("created_at")] public string? CreatedAt { get; set; }
    [JsonProperty("updated_at")] public string? UpdatedAt { get; set; }
    [JsonProperty("completed_at")] public string? CompletedAt { get; set; }
    [JsonProperty("profile_name")] public string? ProfileName { get; set; }
    /// <summary>
    /// Nullable, so that a story without a profile differs from one whose profile is 0.
    /// </summary>
    [JsonProperty("profile_id")] public int? ProfileId { get; set; }
}

public sealed class AIGenStoryListResponseDto
{
    [JsonProperty("stories")] public List<AIGenStoryDto>? Stories { get; set; }
    [JsonProperty("pagination")] public PaginationDto? Pagination { get; set; }
}

public sealed class PaginationDto
{
    [JsonProperty("current_page")] public int CurrentPage { get; set; }
    [JsonProperty("total_pages")] public int TotalPages { get; set; }
    [JsonProperty("total_items")] public int TotalItems { get; set; }
    [JsonProperty("items_per_page")] public int ItemsPerPage { get; set; }
}

public sealed class AIGenStoryBatchDeleteRequestDto
{
    [JsonProperty("user_id")] public string? UserId { get; set; }
    [JsonProperty("story_ids")] public List<string>? StoryIds { get; set; }
}

public sealed class AIGenStoryBatchDeleteResponseDto
{
    /// <summary>
    /// Deleted and failed ids are reported separately, so one request can succeed for some stories
    /// and fail for others.
    /// </summary>
    [JsonProperty("deleted_count")] public int DeletedCount { get; set; }
    [JsonProperty("failed_count")] public int FailedCount { get; set; }
    [JsonProperty("deleted_ids")] public List<string>? DeletedIds { get; set; }
    [JsonProperty("failed_ids")] public List<string>? FailedIds { get; set; }
    [JsonProperty("deleted_at")] public string? DeletedAt { get; set; }
}

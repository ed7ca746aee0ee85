using System.Diagnostics.CodeAnalysis;
using Pivran.Model;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>A story that a user created with AI, kept so that it can be listed without a network.</summary>
public sealed class AIGenStoryORM
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    [Indexed] public string? story_id { get; set; }
    [Indexed] public int user_id { get; set; }
    public string? title { get; set; }
    public string? thumbnail_url { get; set; }
    public string? audio_url { get; set; }
    public string? story_url { get; set; }
    public string? video_url { get; set; }
    public string? status { get; set; }
    public string? created_at { get; set; }
    public string? updated_at { get; set; }
    public string? completed_at { get; set; }
    public string? profile_name { get; set; }

    /// <summary>Unknown in old rows, until the server has been asked for the story again.</summary>
    public int? profile_id { get; set; }
    public long last_synced_at { get; set; } = Clock.UnixSeconds;

    [return: NotNullIfNotNull(nameof(story))]
    public static AIGenStoryORM? FromDomain(AIGenStory? story, int userId) => story == null ? null : new()
    {
        story_id = story.Id,
        user_id = userId,
        title = story.Title,
        thumbnail_url = story.ThumbnailUrl,
        audio_url = story.AudioUrl,
        story_url = story.StoryUrl,
        video_url = story.VideoUrl,
        status = story.Status,
        created_at = story.CreatedAt,
        updated_at = story.UpdatedAt,
        completed_at = story.CompletedAt,
        profile_name = story.ProfileName,
        profile_id = story.ProfileId,
    };

    public AIGenStory ToDomain() => new()
    {
        Id = story_id,
        UserId = user_id.ToString(),
        Title = title,
        ThumbnailUrl = thumbnail_url,
        AudioUrl = audio_url,
        StoryUrl = story_url,
        VideoUrl = video_url,
        Status = status,
        CreatedAt = created_at,
        UpdatedAt = updated_at,
        CompletedAt = completed_at,
        ProfileName = profile_name,
        ProfileId = profile_id,
    };

    public override string ToString() => $"AIGenStoryORM(Id: {Id}, story_id: {story_id}, user_id: {user_id}, title: {title})";
}

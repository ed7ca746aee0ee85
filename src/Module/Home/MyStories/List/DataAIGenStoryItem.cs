using System.Diagnostics.CodeAnalysis;
using Pivran.Model;

namespace Pivran.Manager.Home.AIStories;

public abstract class DataAIGenStoryItem : DataContentItem;

/// <summary>The tile that makes a new story.</summary>
public sealed class DataAIGenStoryCreateItem : DataAIGenStoryItem
{
    public DataAIGenStoryCreateItem()
    {
        Id = "create_item";
        Title = "Create Story";
    }
}

/// <summary>A story as the list shows it. One that is being made and has no file yet is a placeholder.</summary>
public sealed class DataAIGenStoryUi : DataAIGenStoryItem
{
    public string? UserId { get; init; }
    public string? AudioUrl { get; init; }
    public string? StoryUrl { get; init; }
    public string? Status { get; init; }
    public string? CreatedAt { get; init; }
    public string? UpdatedAt { get; init; }
    public string? CompletedAt { get; init; }
    public bool IsSelected { get; set; }

    public bool IsFinished => Status == "completed";

    public bool IsGenerating => Status == "processing";

    [return: NotNullIfNotNull(nameof(story))]
    public static DataAIGenStoryUi? FromDomain(AIGenStory? story) => story is null ? null : new()
    {
        Id = story.Id ?? "",
        Title = story.Title ?? "",
        ThumbnailUrl = story.ThumbnailUrl ?? "",
        UserId = story.UserId,
        AudioUrl = story.AudioUrl,
        StoryUrl = story.StoryUrl,
        Status = story.Status,
        CreatedAt = story.CreatedAt,
        UpdatedAt = story.UpdatedAt,
        CompletedAt = story.CompletedAt,
        IsPlaceholder = story.Status == "processing" && string.IsNullOrEmpty(story.StoryUrl),
    };
}

using System.Diagnostics.CodeAnalysis;
using Pivran.Data;
using Pivran.Data.Models.DTO;

namespace Pivran.Model;

/// <summary>A story that a child created with AI. Lists and screens share one object, and see each other's changes.</summary>
public sealed class AIGenStory : IUnique<string>
{
    public string? Id { get; set; }
    string IUnique<string>.Id => Id ?? "";
    public string? UserId { get; set; }
    public string? Title { get; set; }
    public string? ThumbnailUrl { get; set; }
    public string? AudioUrl { get; set; }
    public string? StoryUrl { get; set; }
    public string? VideoUrl { get; set; }

    /// <summary>"processing", "completed" or "failed".</summary>
    public string? Status { get; set; }
    public string? CreatedAt { get; set; }
    public string? UpdatedAt { get; set; }
    public string? CompletedAt { get; set; }
    public string? ProfileName { get; set; }

    /// <summary>The child whose story it is. Other children of the family neither see nor delete it.</summary>
    public int? ProfileId { get; set; }

    /// <summary>The folder of the unpacked story (never the zip), once it is on this device.</summary>
    public string? ZipPath { get; set; }

    [return: NotNullIfNotNull(nameof(dto))]
    public static AIGenStory? FromDto(AIGenStoryDto? dto) => dto == null ? null : new()
    {
        Id = dto.Id,
        UserId = dto.UserId,
        Title = dto.Title,
        ThumbnailUrl = dto.ThumbnailUrl,
        AudioUrl = dto.AudioUrl,
        StoryUrl = dto.StoryUrl,
        VideoUrl = dto.VideoUrl,
        Status = dto.Status,
        CreatedAt = dto.CreatedAt,
        UpdatedAt = dto.UpdatedAt,
        CompletedAt = dto.CompletedAt,
        ProfileName = dto.ProfileName,
        ProfileId = dto.ProfileId,
    };
}

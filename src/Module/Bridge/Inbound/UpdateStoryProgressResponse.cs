using Pivran.Diagnostics;
using Pivran.Model;

namespace Pivran.Support.NativeBridge.Models;

/// <summary>The host's report on an AI story that is being made.</summary>
public sealed record UpdateStoryProgressResponse(
    string? userId, string? storyId, StoryInfo? storyInfo, string? status, int progress, StoryProgressError? error);

public sealed record StoryInfo(
    string? id, string? userId, string? profileName, string? title, string? thumbnailUrl, string? audioUrl,
    string? storyUrl, string? videoUrl, string? status, string? createdAt, string? updatedAt, string? completedAt,
    int? profileId = null)
{
    public AIGenStory ToDomain() => new()
    {
        Id = id,
        UserId = userId,
        ProfileName = profileName,
        ProfileId = profileId,
        Title = title,
        ThumbnailUrl = thumbnailUrl,
        AudioUrl = audioUrl,
        StoryUrl = storyUrl,
        VideoUrl = videoUrl,
        Status = status,
        CreatedAt = createdAt,
        UpdatedAt = updatedAt,
        CompletedAt = completedAt,
    };

    public override string ToString() =>
        $"id: {id}, userId: {userId}, profileName: {PrivateData.Hidden}, title: {title}, thumbnailUrl: {thumbnailUrl}, " +
        $"audioUrl: {audioUrl}, storyUrl: {storyUrl}, videoUrl: {videoUrl}, status: {status}, createdAt: {createdAt}, " +
        $"updatedAt: {updatedAt}, completedAt: {completedAt}";
}

public sealed record StoryProgressError(string? message, string? code, string? field, int? imageIndex, int? characterIndex)
{
    /// <summary>Says what went wrong and where, without the message.</summary>
    public string ToDiagnosticString() => $"code={code}{Place()}";

    public override string ToString() => $"code={code} message={message}{Place()}";

    string Place() =>
        (string.IsNullOrEmpty(field) ? "" : $" field={field}") +
        (imageIndex is null ? "" : $" imageIndex={imageIndex}") +
        (characterIndex is null ? "" : $" characterIndex={characterIndex}");
}

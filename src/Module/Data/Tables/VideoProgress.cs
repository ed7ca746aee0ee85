using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

[TableIndex("idx_video_progress_watched", "profileId, isCompleted, updatedAt")]
public sealed class VideoProgress
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    public int videoId { get; set; }
    public int profileId { get; set; }
    public bool isCompleted { get; set; }
    public long updatedAt { get; set; } = Clock.UnixSeconds;
    public int version { get; set; } = 1;

    [return: NotNullIfNotNull(nameof(dto))]
    public static VideoProgress? FromDTO(VideoProgressDTO? dto) => dto == null ? null : new()
    {
        videoId = dto.VideoId,
        profileId = dto.ProfileId,
        isCompleted = dto.IsCompleted,
        updatedAt = dto.UpdatedAt,
        version = dto.Version,
    };

    public VideoProgressDTO ToDTO() => new()
    {
        VideoId = videoId,
        ProfileId = profileId,
        IsCompleted = isCompleted,
        UpdatedAt = updatedAt,
        Version = version,
    };

    public override string ToString() =>
        $"VideoProgress(Id: {Id}, VideoId: {videoId}, ProfileId: {profileId}, Completed: {isCompleted})";
}

using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

[TableIndex("idx_audiobook_progress_finished", "profileId, isCompleted, updatedAt")]
public sealed class AudioBookProgress
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    public int audioBookId { get; set; }
    public int profileId { get; set; }
    public bool isCompleted { get; set; }
    public bool isFavorite { get; set; }
    public long updatedAt { get; set; } = Clock.UnixSeconds;
    public int version { get; set; } = 1;

    [return: NotNullIfNotNull(nameof(dto))]
    public static AudioBookProgress? FromDTO(AudioBookProgressDTO? dto) => dto == null ? null : new()
    {
        audioBookId = dto.AudioBookId,
        profileId = dto.ProfileId,
        isCompleted = dto.IsCompleted,
        isFavorite = dto.IsFavorite,
        updatedAt = dto.UpdatedAt,
        version = dto.Version,
    };

    public AudioBookProgressDTO ToDTO() => new()
    {
        AudioBookId = audioBookId,
        ProfileId = profileId,
        IsCompleted = isCompleted,
        IsFavorite = isFavorite,
        UpdatedAt = updatedAt,
        Version = version,
    };

    public override string ToString() =>
        $"AudioBookProgress(Id: {Id}, AudioBookId: {audioBookId}, ProfileId: {profileId}, "
        + $"Completed: {isCompleted}, Favorite: {isFavorite})";
}

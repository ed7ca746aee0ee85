using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

public sealed class LessonProgress
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    public int lessonId { get; set; }
    public int profileId { get; set; }
    public bool isCompleted { get; set; }
    public string? actsLearned { get; set; } = "[]";
    public long updatedAt { get; set; } = Clock.UnixSeconds;
    public int version { get; set; } = 1;

    [return: NotNullIfNotNull(nameof(dto))]
    public static LessonProgress? FromDTO(LessonProgressDTO? dto) => dto == null ? null : new()
    {
        lessonId = dto.LessonId,
        profileId = dto.ProfileId,
        isCompleted = dto.IsCompleted,
        actsLearned = dto.ActsLearned,
        updatedAt = dto.UpdatedAt,
        version = dto.Version,
    };

    public LessonProgressDTO ToDTO() => new()
    {
        LessonId = lessonId,
        ProfileId = profileId,
        IsCompleted = isCompleted,
        ActsLearned = actsLearned ?? "[]",
        UpdatedAt = updatedAt,
        Version = version,
    };

    public override string ToString() =>
        $"LessonProgress(Id: {Id}, LessonId: {lessonId}, ProfileId: {profileId}, Completed: {isCompleted})";
}

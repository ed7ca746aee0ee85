using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;
using SQLite;

namespace Pivran.Data.Models.ORM;

/// <summary>The columns of the two tables of story progress.</summary>
public abstract class StoryProgressColumns
{
    [PrimaryKey, AutoIncrement] public int Id { get; set; }
    public int storyId { get; set; }
    public int profileId { get; set; }
    public bool isPractice { get; set; }

    /// <summary>Read to the end. This is the flag by which the lists call a story completed.</summary>
    public bool isListening { get; set; }
    public bool isSpeaking { get; set; }
    public bool isComplete { get; set; }
    public bool isFavorite { get; set; }
    public string? scores { get; set; } = "[]";
    public string? actsLearned { get; set; } = "[]";
    public long updatedAt { get; set; } = Clock.UnixSeconds;
    public int version { get; set; } = 1;

    protected static TRow From<TRow>(StoryProgressDTO dto) where TRow : StoryProgressColumns, new() => new()
    {
        storyId = dto.StoryId,
        profileId = dto.ProfileId,
        isPractice = dto.IsPractice,
        isListening = dto.IsListening,
        isSpeaking = dto.IsSpeaking,
        isComplete = dto.IsComplete,
        isFavorite = dto.IsFavorite,
        scores = dto.Scores,
        actsLearned = dto.ActsLearned,
        updatedAt = dto.UpdatedAt,
        version = dto.Version,
    };

    protected TRecord To<TRecord>() where TRecord : StoryProgressDTO, new() => new()
    {
        StoryId = storyId,
        ProfileId = profileId,
        IsPractice = isPractice,
        IsListening = isListening,
        IsSpeaking = isSpeaking,
        IsComplete = isComplete,
        IsFavorite = isFavorite,
        Scores = scores ?? "[]",
        ActsLearned = actsLearned ?? "[]",
        UpdatedAt = updatedAt,
        Version = version,
    };

    public override string ToString() =>
        $"{GetType().Name}(Id: {Id}, StoryId: {storyId}, ProfileId: {profileId}, Complete: {isComplete})";
}

[TableIndex("idx_story_progress_read", "profileId, isListening, updatedAt, storyId")]
[TableIndex("idx_story_progress_favorite", "profileId, isFavorite")]
public sealed class StoryProgress : StoryProgressColumns
{
    [return: NotNullIfNotNull(nameof(dto))]
    public static StoryProgress? FromDTO(StoryProgressDTO? dto) =>
        dto == null ? null : From<StoryProgress>(dto);

    public StoryProgressDTO ToDTO() => To<StoryProgressDTO>();
}

public sealed class ReadingChallengeStoryProgress : StoryProgressColumns
{
    [return: NotNullIfNotNull(nameof(dto))]
    public static ReadingChallengeStoryProgress? FromDTO(ReadingChallengeStoryProgressDTO? dto) =>
        dto == null ? null : From<ReadingChallengeStoryProgress>(dto);

    public ReadingChallengeStoryProgressDTO ToDTO() => To<ReadingChallengeStoryProgressDTO>();
}

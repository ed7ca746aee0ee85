using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;

namespace Pivran.Model;

/// <summary>Whether the child may start a new AI story now, and if not, when.</summary>
public sealed class AIGenStoryCreationStatus
{
    public bool CanCreate { get; set; }
    public int WaitTimeSeconds { get; set; }
    public string? NextAvailableAt { get; set; }
    public AIGenStoryQuota? Quota { get; set; }

    [return: NotNullIfNotNull(nameof(dto))]
    public static AIGenStoryCreationStatus? FromDto(AIGenStoryCreationStatusDto? dto) => dto == null ? null : new()
    {
        CanCreate = dto.CanCreate,
        WaitTimeSeconds = dto.WaitTimeSeconds,
        NextAvailableAt = dto.NextAvailableAt,
        Quota = AIGenStoryQuota.FromDto(dto.Quota),
    };
}

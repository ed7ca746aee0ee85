using System.Diagnostics.CodeAnalysis;
using Pivran.Data.Models.DTO;

namespace Pivran.Model;

/// <summary>A limit for each day, or one for the whole life of the account.</summary>
public enum AIGenStoryQuotaMode { Daily, Total }

public sealed class AIGenStoryQuota
{
    public string? UserId { get; set; }
    public AIGenStoryQuotaMode Mode { get; set; }
    public int Limit { get; set; }
    public int Remaining { get; set; }

    /// <summary>When a daily quota renews, in local time; the minimum value when the server did not say.</summary>
    public DateTime ResetAt { get; set; }

    [return: NotNullIfNotNull(nameof(dto))]
    public static AIGenStoryQuota? FromDto(AIGenStoryQuotaDto? dto) => dto == null ? null : new()
    {
        UserId = dto.UserId,
        Mode = ParseMode(dto.Mode),
        Limit = dto.EffectiveLimit,
        Remaining = dto.Remaining,
        ResetAt = DateTime.TryParse(dto.ResetAt, out var resetAt) ? resetAt : DateTime.MinValue,
    };

    public static AIGenStoryQuotaMode ParseMode(string? mode) =>
        "total".Equals(mode?.Trim(), StringComparison.OrdinalIgnoreCase) ? AIGenStoryQuotaMode.Total : AIGenStoryQuotaMode.Daily;
}

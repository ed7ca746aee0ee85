using Pivran.Data.Models.DTO;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>The progress on one kind of item, by ids written as text. An id that is no number is refused in silence.</summary>
public interface IProgressBook<TProgress>
{
    /// <summary>False when it is not known whether there is a record: the id was refused, or the read failed.</summary>
    bool TryGet(string? itemId, string? profileId, out TProgress? progress);

    TProgress? Get(string? itemId, string? profileId) => TryGet(itemId, profileId, out var progress) ? progress : default;

    List<TProgress> GetAll(string? profileId);

    bool Save(string? itemId, string? profileId, TProgress progress);
}

sealed class ProgressBook<TProgress, TRecord>(Func<ProgressTable<TRecord>> table, Func<TRecord, TProgress> toProgress,
    Func<int, TProgress, TRecord> toRecord, Action<int> announce) : IProgressBook<TProgress> where TRecord : ProgressDTO
{
    public bool TryGet(string? itemId, string? profileId, out TProgress? progress)
    {
        progress = default;
        if (!int.TryParse(itemId, out var item) || !int.TryParse(profileId, out var profile)) return false;
        if (!table().TryGet(item, profile, out var record)) return false;

        if (record != null) progress = toProgress(record);
        return true;
    }

    public List<TProgress> GetAll(string? profileId) =>
        int.TryParse(profileId, out var profile) ? [.. table().GetAll(profile).Select(toProgress)] : [];

    public bool Save(string? itemId, string? profileId, TProgress progress)
    {
        if (!int.TryParse(itemId, out var item) || !int.TryParse(profileId, out var profile)) return false;

        return Attempt.Or(false, $"Failed to save {table().Label} progress: ", () =>
        {
            var record = toRecord(item, progress);
            record.ProfileId = profile;
            if (!table().Save(record)) return false;

            announce(profile);
            return true;
        });
    }
}

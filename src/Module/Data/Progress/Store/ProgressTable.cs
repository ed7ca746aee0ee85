using Pivran.Data;
using Pivran.Data.Models.DTO;
using Pivran.Service.Helper;

namespace Pivran.Game.SyncSystem.Core;

/// <summary>One of the five progress tables: a row for each item and child. Failures are logged, never thrown.</summary>
/// <param name="label">What the log calls it.</param>
/// <param name="read">The records of a profile that meet a further condition.</param>
/// <param name="write">The statement that stores a record in place of its earlier row.</param>
sealed class ProgressTable<TRecord>(
    string label, Sql itemColumn, Func<Sql, List<TRecord>> read, Func<TRecord, Sql> write, Action<int> announce)
    where TRecord : ProgressDTO
{
    public string Label => label;

    /// <summary>False when the read failed, which is not the same as finding no row.</summary>
    public bool TryGet(int itemId, int profileId, out TRecord? record)
    {
        var found = Attempt.Or(null, $"Failed to get {label} progress: ", () =>
            read($"{itemColumn} = {itemId} AND profileId = {profileId}"));
        record = found?.FirstOrDefault();
        return found != null;
    }

    public TRecord? Get(int itemId, int profileId) => TryGet(itemId, profileId, out var record) ? record : null;

    public List<TRecord> GetAll(int profileId) =>
        Attempt.Or([], $"Failed to get all {label} progress: ", () => read($"profileId = {profileId}"));

    public bool Save(TRecord? record) => record != null && Attempt.To($"Failed to save {label} progress: ", () =>
    {
        DatabaseHelper.Instance.SQLManager.Execute(write(record));
        announce(record.ProfileId);
    });
}

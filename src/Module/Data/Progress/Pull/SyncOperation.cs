namespace Pivran.Game.SyncSystem.Core;

/// <summary>The writing of one answer of the server.</summary>
public sealed class SyncOperation(string profileId)
{
    public string ProfileId => profileId;
    public SyncStatus Status => SyncStatus.InProgress;
    public DateTimeOffset StartTime { get; } = Clock.UtcNow;
    public int UnsavedRows { get; set; }
}

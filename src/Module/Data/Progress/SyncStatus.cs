namespace Pivran.Game.SyncSystem.Core;

public enum SyncStatus { Synced, PendingSync, InProgress, Success, Failed }

/// <summary>Carries nothing: the server's newer copy always wins.</summary>
public sealed record ConflictResolution;

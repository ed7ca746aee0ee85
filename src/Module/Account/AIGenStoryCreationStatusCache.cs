using Pivran.Course;
using Pivran.Model;
using PivranBase.Observer;

namespace Pivran.Service.Helper;

/// <summary>The cached creation status was replaced, or its quota lowered.</summary>
public readonly struct AIGenStoryCreationStatusChangedChannel;

/// <summary>The server's last word on whether the child may create a story. No status is neither open nor exhausted.</summary>
public static class AIGenStoryCreationStatusCache
{
    static readonly TaggedLog log = new("[AIGenStoryCreationStatusCache]");
    static readonly Lock lockObject = new();
    static AIGenStoryCreationStatus? creationStatus;

    static AIGenStoryCreationStatusCache() => Runtime.OnReset(() => creationStatus = null);

    public static void SetCreationStatus(AIGenStoryCreationStatus? status)
    {
        lock (lockObject) creationStatus = status;
        ObserverManager.TriggerEvent(new AIGenStoryCreationStatusChangedChannel());
    }

    /// <summary>The cached record itself: who keeps it sees its quota go down.</summary>
    public static AIGenStoryCreationStatus? GetCreationStatus() => Read(status => status);

    public static bool HasCreationStatus() => Read(status => status != null);

    public static bool CanAccessAIGenStoryScreen() => Read(status => status is { CanCreate: true });

    public static bool IsQuotaExhausted() => Read(status => status is { CanCreate: false });

    public static bool IsTotalQuotaMode() => Read(status => status is { Quota.Mode: AIGenStoryQuotaMode.Total });

    /// <summary>How long until the child may create again. Once that moment has passed, the wait is negative.</summary>
    public static bool TryGetWaitTimeRemaining(out TimeSpan remaining)
    {
        var next = Read(status => status is { CanCreate: false } ? status.NextAvailableAt : null);
        var isKnown = DateTimeOffset.TryParse(next, out var moment);
        remaining = isKnown ? moment - Clock.Now : TimeSpan.Zero;
        return isKnown;
    }

    /// <summary>Drops the status without telling anybody.</summary>
    public static void Clear()
    {
        lock (lockObject) creationStatus = null;
        log.Info("Cache cleared");
    }

    public static bool DecreaseRemaining()
    {
        lock (lockObject)
        {
            if (creationStatus is not { } status) return Refuse("Cannot decrease remaining - creation status is null");
            if (status.Quota is not { } quota) return Refuse("Cannot decrease remaining - quota is null");
            if (quota.Remaining < 1)
            {
                log.Info($"Cannot decrease remaining - already at {quota.Remaining}");
                return false;
            }

            status.CanCreate = --quota.Remaining > 0;
            log.Info($"Decreased remaining from {quota.Remaining + 1} to {quota.Remaining}, CanCreate: {status.CanCreate}");
        }

        ObserverManager.TriggerEvent(new AIGenStoryCreationStatusChangedChannel());
        return true;
    }

    /// <summary>Books the end of one generation without asking the server. A failed story costs nothing.</summary>
    public static bool TryUpdateOffline(AIGenStoryProgressStatus status)
    {
        lock (lockObject)
        {
            if (!HasCreationStatus()) return Refuse("Cannot update offline - no cached status available");

            switch (status)
            {
                case AIGenStoryProgressStatus.Failed:
                    log.Info("Offline update - story failed, no change to remaining");
                    return true;
                case AIGenStoryProgressStatus.Completed:
                    if (!DecreaseRemaining()) return false;
                    log.Info("Offline update successful - story completed, remaining decreased");
                    return true;
                default:
                    log.Info($"Offline update skipped - status is {status}, only Completed/Failed trigger updates");
                    return false;
            }
        }
    }

    static T Read<T>(Func<AIGenStoryCreationStatus?, T> question)
    {
        lock (lockObject) return question(creationStatus);
    }

    static bool Refuse(string why)
    {
        log.Warning(why);
        return false;
    }
}

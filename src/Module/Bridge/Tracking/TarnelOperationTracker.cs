namespace Pivran.Tracking;

/// <summary>Keeps the open operations of callers that do not hold a scope themselves. Safe on any thread.</summary>
public static class TarnelOperationTracker
{
    static readonly Lock gate = new();
    static readonly Dictionary<string, TarnelOperationScope> openOperations = [];

    static TarnelOperationTracker() => Runtime.OnReset(openOperations.Clear);

    /// <summary>An operation on the same content that is still open is reported as abandoned, after the new start.</summary>
    public static void Start(string operation, string contentType, string? contentId)
    {
        var scope = TarnelOperationScope.Start(operation, contentType, contentId);
        Replace(operation, contentType, contentId, scope)?.Abandon("restarted");
    }

    public static void Succeed(string operation, string contentType, string? contentId, long sizeBytes = 0) =>
        Replace(operation, contentType, contentId, null)?.Succeed(sizeBytes);

    public static void Fail(
        string operation, string contentType, string? contentId, string failureReason, string? errorMessage,
        string? failedStep = null, float progress = -1) =>
        Replace(operation, contentType, contentId, null)?.Fail(failureReason, errorMessage, failedStep, progress);

    /// <summary>Takes the open scope out, and puts the next in its place when there is one.</summary>
    static TarnelOperationScope? Replace(string operation, string contentType, string? contentId, TarnelOperationScope? next)
    {
        var key = $"{operation}|{contentType}_{contentId}";
        lock (gate)
        {
            openOperations.Remove(key, out var previous);
            if (next is not null)
                openOperations[key] = next;
            return previous;
        }
    }
}

using Newtonsoft.Json;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;
using Extra = System.Collections.Generic.IReadOnlyDictionary<string, object>;

namespace Pivran.Tracking;

/// <summary>
/// A long operation as the host sees it: one start, and only the first of its ends. Safe on any thread; never throws.
/// </summary>
public sealed class TarnelOperationScope
{
    static readonly TaggedLog log = new("[TarnelOperation]");

    readonly EventTarnelOperation identity;
    bool isOpen = true;

    TarnelOperationScope(string operation, string operationKey) => identity = new(operation, operationKey);

    public static TarnelOperationScope Start(
        string operation, string? contentType, string? contentId, string? operationKey = null, Extra? extra = null)
    {
        var scope = new TarnelOperationScope(operation, operationKey ?? $"{contentType}_{contentId}");
        var payload = scope.identity with { content_type = contentType, content_id = contentId, extra_json = ToJson(extra) };
        scope.Post("start", host => host.PushEventTarnelOperationStart(payload));
        return scope;
    }

    public void Succeed(long sizeBytes = 0, string? storyId = null, Extra? extra = null)
    {
        if (!TryClose())
            return;

        var payload = identity with { story_id = storyId, size_bytes = sizeBytes, extra_json = ToJson(extra) };
        Post("succeed", host => host.PushEventTarnelOperationSucceed(payload));
    }

    public void Fail(
        string failureReason, string? errorMessage, string? failedStep = null, float progress = -1, Extra? extra = null)
    {
        if (!TryClose())
            return;

        var payload = identity with
        {
            failure_reason = failureReason,
            error_message = errorMessage,
            failed_step = failedStep,
            progress = progress,
            extra_json = ToJson(extra),
        };
        Post("fail", host => host.PushEventTarnelOperationFail(payload));
    }

    /// <summary>The operation was given up, through no fault of its own.</summary>
    public void Abandon(string? errorMessage, string? failedStep = null, float progress = -1) =>
        Fail("abandoned", errorMessage, failedStep, progress);

    bool TryClose() => Interlocked.Exchange(ref isOpen, false);

    void Post(string action, Action<NativeBridgeHelper> send) => MainThread.Post(() =>
    {
        try
        {
            send(NativeBridgeHelper.Instance);
        }
        catch (Exception error)
        {
            log.Warning($"{action} {identity.operation} failed: {error.Message}");
        }
    });

    static string? ToJson(Extra? extra)
    {
        try
        {
            return extra is { Count: > 0 } ? JsonConvert.SerializeObject(extra) : null;
        }
        catch (Exception error)
        {
            log.Warning($"Cannot serialize extra attributes: {error.Message}");
            return null;
        }
    }
}

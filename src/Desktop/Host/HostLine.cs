using Newtonsoft.Json.Linq;
using Pivran.Support.NativeBridge;

namespace Pivran.Desktop;

/// <summary>The host's end of the wire. What it sends reaches the module on a later frame.</summary>
public sealed class HostLine : IDisposable
{
    readonly MessageLog log = new();
    readonly Dictionary<string, TaskCompletionSource<JToken?>> awaited = [];
    int lastId;

    /// <summary>Every message of either side, unmasked.</summary>
    public event Action<NativeBridgeData>? Passed;

    public void Send(string type, object? payload = null) => Transmit(NextId(), type, response: false, payload);

    public Task<JToken?> Ask(string type, object payload)
    {
        var id = NextId();
        awaited[id] = new();
        Transmit(id, type, response: true, payload);
        return awaited[id].Task;
    }

    public void Reply(NativeBridgeData request, object? payload) =>
        Transmit(request.id!, request.type!, response: false, payload);

    /// <summary>The message, unless it is none or the answer to a question of the host.</summary>
    public NativeBridgeData? Take(string text)
    {
        log.Write("module", text);
        if (BridgeJson.ReadEnvelope(text) is not { id: not null, type: not null } message)
            return null;

        Passed?.Invoke(message);
        if (!awaited.Remove(message.id, out var question))
            return message;

        question.SetResult(message.payload);
        return null;
    }

    public void Dispose() => log.Dispose();

    /// <summary>Never a plain number, which the module would take for the answer to a request of its own.</summary>
    string NextId() => $"host-{++lastId}";

    void Transmit(string id, string type, bool response, object? payload)
    {
        var text = BridgeJson.WriteEnvelope(id, type, response, payload);
        log.Write("host", text);
        Passed?.Invoke(BridgeJson.ReadEnvelope(text)!);
        NativeAPI.SendToTarnel(text);
    }
}

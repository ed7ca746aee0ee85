using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge;

/// <summary>The module's end of the wire.</summary>
public abstract class NativeBridge : Component
{
    /// <summary>Takes every inbound message that is not the reply to a request.</summary>
    public Action<NativeBridgeData?>? OnNativeRequest { get; set; }

    /// <summary>Sends a one-way message.</summary>
    public abstract void SendToNative(string type, object? data);

    /// <summary>Answers the host's request with that id.</summary>
    public abstract void SendToNative(string messageID, string type, object? data, bool isResponse);

    /// <summary>Sends a request. Its reply may take any time.</summary>
    public abstract void SendToNative(string type, object? data, Action<JToken?>? callback);

    public abstract void SendToTarnel(string text);
}

using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge;

/// <summary>
/// The plain front of the bridge, for messages that only one feature speaks. Without the service it does nothing.
/// </summary>
public sealed class FlutterHelper
{
    public static FlutterHelper Instance { get; } = new();

    public bool IsTarnelVisible => Service?.IsTarnelVisible ?? false;

    static INativeBridge? Service => SupportSystem.Find<INativeBridge>(SupportSystem.ServiceIDs.NativeBridge);

    public void SendToNative(string type, object? data) => Service?.SendToNative(type, data);

    public void SendToNative(string messageID, string type, object? data) => Service?.SendToNative(messageID, type, data);

    public void SendToNative(string type, object? data, Action<JToken?>? callback) => Service?.SendToNative(type, data, callback);

    public void RegisterNativeRequest(string type, Action<JToken?> handler) => Service?.RegisterNativeRequest(type, handler);

    public void UnregisterNativeRequest(string type, Action<JToken?> handler) => Service?.UnregisterNativeRequest(type, handler);

    public void RegisterNativeRequestWithResponse(string type, Action<string, JToken?> handler) =>
        Service?.RegisterNativeRequestWithResponse(type, handler);

    public void UnregisterNativeRequestWithResponse(string type, Action<string, JToken?> handler) =>
        Service?.UnregisterNativeRequestWithResponse(type, handler);
}

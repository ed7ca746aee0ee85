using Newtonsoft.Json.Linq;

namespace Pivran.Support.NativeBridge;

/// <summary>The service through which the module and its host talk.</summary>
public interface INativeBridge
{
    /// <summary>Whether the host shows the module. False until it has said so.</summary>
    bool IsTarnelVisible { get; }

    /// <summary>Sends a one-way message.</summary>
    void SendToNative(string type, object? data);

    /// <summary>Answers the host's request with that id.</summary>
    void SendToNative(string messageID, string type, object? data);

    /// <summary>Sends a request; the callback gets the payload of its reply.</summary>
    void SendToNative(string type, object? data, Action<JToken?>? callback);

    void RegisterNativeRequest(string type, Action<JToken?> handler);
    void UnregisterNativeRequest(string type, Action<JToken?> handler);

    /// <summary>Adds a handler that gets the message's id and must answer. It shuts out the plain handlers of its type.</summary>
    void RegisterNativeRequestWithResponse(string type, Action<string, JToken?> handler);
    void UnregisterNativeRequestWithResponse(string type, Action<string, JToken?> handler);

    TarnelToFlutterAPI? GetTarnelToFlutterAPI();
    void CreateObjectBridge();

    /// <summary>Handles a text at once, as if the host had sent it.</summary>
    void SendToTarnel(string text);
}

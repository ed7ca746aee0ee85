using Newtonsoft.Json.Linq;
using Pivran.Diagnostics;

namespace Pivran.Support.NativeBridge;

/// <summary>Numbers what goes out, and brings each reply to the one who asked.</summary>
public sealed class AppTarnelBridge : NativeBridge
{
    public const string ObjectName = "AppTarnelBridge";

    static readonly TaggedLog log = new("[AppTarnelBridge]");

    readonly Dictionary<string, Action<JToken?>?> MethodActions = [];
    int messageID;

    public override void SendToNative(string type, object? data) => SendToNative($"{++messageID}", type, data, isResponse: false);

    public override void SendToNative(string type, object? data, Action<JToken?>? callback)
    {
        var id = $"{++messageID}";
        SendToNative(id, type, data, isResponse: true);
        MethodActions[id] = callback;
    }

    public override void SendToNative(string id, string type, object? data, bool isResponse)
    {
        var alwaysAnswered = type is "get_context" or "get_profile" or "get_user" or "get_tutoring_params";
        var text = BridgeJson.WriteEnvelope(id, type, isResponse || alwaysAnswered, data);
        NativeAPI.SendData(text);
        DebugPivran.Log(() => "Send To App with data : " + PrivateData.Mask(text));
    }

    public override void SendToTarnel(string text)
    {
        DebugPivran.Log(() => "Recived From App with data : " + PrivateData.Mask(text));
        if (BridgeJson.ReadEnvelope(text) is not { } message)
        {
            log.Error("Dropped a text that is not a message");
            return;
        }

        try
        {
            Deliver(message);
        }
        catch (Exception error)
        {
            log.Error($"Error handling '{message.type}': {PrivateData.Scrub($"{error}")}");
        }
    }

    void Deliver(NativeBridgeData message)
    {
        // The entry goes first: a callback that fails must not swallow the next message with this id.
        if (message.id is not null && MethodActions.Remove(message.id, out var callback))
            callback?.Invoke(message.payload);
        else if (message.type is null)
            log.Error("Dropped a message without a type");
        else
            OnNativeRequest?.Invoke(message);
    }
}

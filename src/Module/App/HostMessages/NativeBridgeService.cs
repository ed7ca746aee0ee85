using Newtonsoft.Json.Linq;
using Pivran.Diagnostics;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.NativeBridge.Models;
using PivranBase.Observer;
using static Pivran.Support.NativeBridge.FlutterToTarnelHandlers;

namespace Pivran.Support.NativeBridge;

/// <summary>Owns the bridge and hands each message of the host to the handlers of its type.</summary>
public sealed class NativeBridgeService : ServiceBase, INativeBridge
{
    static readonly TaggedLog log = new("[NativeBridgeService]");

    readonly HandlerTable<Action<JToken?>> dictEvents = new();
    readonly HandlerTable<Action<string, JToken?>> dictResponseEvents = new();
    AppTarnelBridge appTarnelBridge;

    public bool IsTarnelVisible { get; private set; }

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.NativeBridge;

    public override void InitService(SupportSystem supportSystem)
    {
        base.InitService(supportSystem);
        CreateObjectBridge();

        RegisterNativeRequest("orientation", ScreenRotate);
        RegisterNativeRequest("tarnel_visible", HandleTarnelVisible);
        RegisterNativeRequest("open_tarnel", HandleOpenTarnel);
        RegisterNativeRequest("downloaded_screen", HandleDownloadedScreen);
        RegisterNativeRequest("change_user", HandleChangeUser);
        RegisterNativeRequest("update_profile", HandleUpdateProfile);
        RegisterNativeRequest("update_language", HandleUpdateLanguage);
        RegisterNativeRequest("update_debug", HandleUpdateDebug);
        RegisterNativeRequest("deleted_data", HandleDeletedData);
        RegisterNativeRequest("app_status", HandleAppStatus);
        RegisterNativeRequest("update_audio_state", HandleAudioStatus);
        RegisterNativeRequest("open_story", CachePendingStory);
        RegisterNativeRequest("change_config_content", HandleChangeConfigContent);
        RegisterNativeRequest("get_config_content_popup", HandleGetConfigContentPopup);
        RegisterNativeRequest("change_bg_music", HandleChangeBackgroundMusic);
        RegisterNativeRequestWithResponse("verify_story", VerifyStory);
        RegisterNativeRequest("deep_link", HandleDeepLink);
        RegisterNativeRequest("open_story_ai", HandleOpenAIGenStory);
        RegisterNativeRequest("update_story_progress", HandleUpdateStoryProgress);
    }

    public void CreateObjectBridge()
    {
        appTarnelBridge = new SceneObject(AppTarnelBridge.ObjectName).Add<AppTarnelBridge>();
        appTarnelBridge.Owner.KeepAcrossScenes = true;
        appTarnelBridge.OnNativeRequest = OnNativeRequest;
    }

    public TarnelToFlutterAPI? GetTarnelToFlutterAPI()
    {
        if (!appTarnelBridge.IsMissing())
            return new TarnelToFlutterAPI(appTarnelBridge);

        DebugPivran.LogError(() => "AppTarnelBridge is not initialized. Call CreateObjectBridge() first.");
        return null;
    }

    public void SendToNative(string type, object? data) => appTarnelBridge.SendToNative(type, data);

    public void SendToNative(string messageID, string type, object? data) =>
        appTarnelBridge.SendToNative(messageID, type, data, isResponse: false);

    public void SendToNative(string type, object? data, Action<JToken?>? callback) =>
        appTarnelBridge.SendToNative(type, data, callback);

    public void SendToTarnel(string text) => appTarnelBridge.SendToTarnel(text);

    public void RegisterNativeRequest(string type, Action<JToken?> handler) => dictEvents.Add(type, handler);

    public void UnregisterNativeRequest(string type, Action<JToken?> handler) => dictEvents.Remove(type, handler);

    public void RegisterNativeRequestWithResponse(string type, Action<string, JToken?> handler) =>
        dictResponseEvents.Add(type, handler);

    public void UnregisterNativeRequestWithResponse(string type, Action<string, JToken?> handler) =>
        dictResponseEvents.Remove(type, handler);

    void OnNativeRequest(NativeBridgeData? message)
    {
        if (message?.type is not { } type)
        {
            DebugPivran.LogError(() => "OnNativeRequest: obj is null");
            return;
        }

        DebugPivran.Log(() => $"OnNativeRequest: {type} - {message.id} - {PrivateData.Mask(message.payload)}");
        var replying = dictResponseEvents[type];
        if (replying.IsEmpty)
        {
            dictEvents[type].ForEach(handler => handler(message.payload));
            return;
        }

        DebugPivran.Log(() => $"OnNativeRequest: responseCallbacks: {replying.Count}");
        replying.ForEach(handler => handler(message.id ?? "", message.payload));
    }

    void HandleTarnelVisible(JToken? data)
    {
        const string handler = "[NativeBridgeService] HandleTarnelVisible";
        var request = Read<TarnelVisibleChangedRequest>(data, handler, "failed to parse TarnelVisibleChangedRequest");
        if (request is null || request.visible == IsTarnelVisible)
            return;

        IsTarnelVisible = request.visible;
        log.Info($"Tarnel visibility changed: {IsTarnelVisible}");
        ObserverManager.TriggerEvent(new TarnelVisibilityChangedEvent(IsTarnelVisible));
    }
}

using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Diagnostics;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Support.NativeBridge;

// Messages about content: what the host configures, asks for and deletes.
public static partial class FlutterToTarnelHandlers
{
    public static void HandleChangeConfigContent(JToken? data)
    {
        if (Read<GetConfigContentResponse>(data, nameof(HandleChangeConfigContent)) is not { } content)
            return;

        Note("Change config content");
        UserData.InitializeConfigContent(content);
    }

    /// <summary>The payload maps popup keys to files: as an object, or as a text that holds one.</summary>
    public static void HandleGetConfigContentPopup(JToken? data)
    {
        DebugPivran.Log(() =>
            $"[HandleGetConfigContentPopup] Entry - data type: {data?.Type.ToString() ?? "null"} | value: {PrivateData.Mask(data)}");
        if (PopupFilesOf(data)?.ToObject<Dictionary<string, string?>>() is not { } files)
            return;

        if (files.Count == 0)
        {
            DebugPivran.LogError(() => "HandleGetConfigContentPopup: no file paths received");
            return;
        }

        DebugPivran.Log(() => $"[HandleGetConfigContentPopup] Received {files.Count} file path(s): {string.Join(", ", files.Keys)}");
        PopupFileConfigData.Update(PopupFileConfigLoader.BuildFromFiles(files));
        ObserverManager.TriggerEvent(new PopupFileConfigUpdatedEvent());
    }

    static JObject? PopupFilesOf(JToken? data)
    {
        try
        {
            if (data is JValue { Value: string text })
                return JObject.Parse(text);
        }
        catch (JsonException error)
        {
            DebugPivran.LogError(() => $"HandleGetConfigContentPopup: parse string failed: {error.Message}");
            return null;
        }

        if (data is not JObject)
            DebugPivran.LogError(() => $"HandleGetConfigContentPopup: cannot convert the payload: {PrivateData.Mask(data)}");
        return data as JObject;
    }
}

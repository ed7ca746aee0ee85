using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Pivran.Config;
using Pivran.Diagnostics;
using Pivran.Game.Helper;
using Pivran.Manager.Home.Downloaded;
using Pivran.Service.Helper;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Support.NativeBridge;

// Messages about content: what the host configures, asks for and deletes.
public static partial class FlutterToTarnelHandlers
{
    static readonly TaggedLog popupLog = new("[HandleGetConfigContentPopup]");

    public static void HandleChangeConfigContent(JToken? data)
    {
        if (Read<GetConfigContentResponse>(data, nameof(HandleChangeConfigContent)) is not { } content)
            return;

        log.Info("Change config content");
        UserData.InitializeConfigContent(content);
    }

    /// <summary>Answers whether a story exists, named by its id or else by its legacy number.</summary>
    public static void VerifyStory(string messageID, JToken? data)
    {
        if (Read<VerifyStoryRequest>(data, nameof(VerifyStory)) is not { } request)
            return;

        log.Info($"Verify story: id {request.id}, qz1Id {request.qz1Id}");
        var id = DataRepositoryHelper.Instance.CheckStoryValid(request.id, request.qz1Id);
        FlutterHelper.Instance.SendToNative(messageID, "verify_story", new VerifyStoryResponse(id > 0, id, success: true));
    }

    /// <summary>The host has already deleted the files; what is left is to stop calling them downloaded.</summary>
    public static void HandleDeletedData(JToken? data)
    {
        const string tag = "[FlutterToTarnelHandler]";
        log.Info("The host deleted all downloaded data");
        Log.Guard(ImageHelper.InitImageFolders);
        Attempt.To($"{tag} Error handling delete data request: ", () =>
        {
            if (!DataRepositoryHelper.Instance.ResetAllDownloadStatus())
            {
                DebugPivran.LogError(() => $"{tag} Failed to reset download statuses in database.");
                return;
            }

            DebugPivran.Log(() => $"{tag} Successfully reset all download statuses in database. Firing reset event.");
            ObserverManager.TriggerEvent(new DownloadStatusResetEvent(DownloadStatusResetType.All));
            DownloadedDirtyFlags.MarkStoryDirty();
            DownloadedDirtyFlags.MarkAudioBookDirty();
        });
    }

    /// <summary>The payload maps popup keys to files: as an object, or as a text that holds one.</summary>
    public static void HandleGetConfigContentPopup(JToken? data)
    {
        var kind = data?.Type.ToString() ?? "null";
        popupLog.Info($"Entry - data type: {kind} | value: {PrivateData.Mask(data)}");
        if (PopupFilesOf(data)?.ToObject<Dictionary<string, string?>>() is not { } files)
            return;

        if (files.Count == 0)
        {
            DebugPivran.LogError(() => "HandleGetConfigContentPopup: no file paths received");
            return;
        }

        popupLog.Info($"Received {files.Count} file path(s): {string.Join(", ", files.Keys)}");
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

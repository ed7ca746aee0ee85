using Newtonsoft.Json.Linq;
using Pivran.Context;
using Pivran.Course;
using Pivran.Game.Helper;
using Pivran.Game.SyncSystem.Core;
using Pivran.Support.NativeBridge.Events;
using Pivran.Support.NativeBridge.Models;
using Pivran.User;
using PivranBase.Observer;

namespace Pivran.Support.NativeBridge;

// Messages about the account, the child and their settings. They act at once, also during the boot.
public static partial class FlutterToTarnelHandlers
{
    public static void HandleChangeUser(JToken? data)
    {
        if (Read<ChangeUserRequest>(data, nameof(HandleChangeUser)) is not { } request)
            return;

        log.Info($"Change user to {request.user_id}");
        var oldId = UserData.UserID;
        var token = request.token ?? "";

        // Neither the address nor the token of one account may stay behind for the next.
        UserData.UpdateUser(token, request.user_id, request.email ?? (request.user_id == oldId ? null : ""));
        PivranStoryContext.AuthToken = token;

        World.Find<UserManager>()?.HandleUserChange(oldId, request.user_id, token);
        log.Info($"User is now {UserData.UserID}");
    }

    /// <summary>Called by the first boot state, which holds the message back until the module is ready.</summary>
    public static void HandleChangeProfile(JToken? data)
    {
        if (Read<ChangeProfileRequest>(data, nameof(HandleChangeProfile)) is not { } request)
            return;

        log.Info($"Change profile to {request.id}");
        var oldId = UserData.ProfileID;
        UserData.UpdateProfile(request.id, request.name ?? "", request.avatar_path ?? "", childAge: 0, timeCreated: 0);
        StoreStoryLevel(request);
        World.Find<ProfileManager>()?.HandleProfileChange(oldId, request.id, UserData.ProfileName, UserData.AvatarPath);
        log.Info($"Profile is now {UserData.ProfileID}, avatar: {UserData.AvatarPath}");
    }

    public static void HandleUpdateProfile(JToken? data)
    {
        if (Read<UpdateProfileRequest>(data, nameof(HandleUpdateProfile)) is not { } request)
            return;

        log.Info($"Update profile {request.id}, child age: {request.child_age}, created: {request.time_created}");
        UserData.UpdateProfile(
            request.id, request.name ?? "", request.avatar_path ?? "", request.child_age, request.time_created);
        World.Find<ProfileManager>()?.HandleProfileUpdate(request.id, UserData.ProfileName, UserData.AvatarPath);
        log.Info($"Profile is now {UserData.ProfileID}, avatar: {UserData.AvatarPath}, child age: {UserData.Profile.ChildAge}");
    }

    public static void HandleUpdateLanguage(JToken? data)
    {
        if (Read<UpdateLanguageRequest>(data, nameof(HandleUpdateLanguage)) is not { } request)
            return;

        log.Info($"Update language to {request.languageId}");
        UserData.UpdateLanguage(request.languageId);
        PivranStoryContext.Language = request.languageId;
        Languages.Select(request.languageId);
        log.Info($"Language is now {UserData.ContextApp.LanguageId ?? "null"}");
    }

    public static void HandleUpdateDebug(JToken? data)
    {
        if (Read<UpdateDebugRequest>(data, nameof(HandleUpdateDebug)) is not { } request)
            return;

        log.Info($"Update debug mode to {request.isDebug}");
        UserData.UpdateDebugMode(request.isDebug);
    }

    public static void HandleChangeBackgroundMusic(JToken? data)
    {
        if (Read<BackgroundMusicChanged>(data, nameof(HandleChangeBackgroundMusic)) is not { } request)
            return;

        log.Info($"Change background music to {request.visible}");
        UserData.User.BgMusicVisible = request.visible;
        ObserverManager.TriggerEvent(new BackgroundMusicSettingChangedEvent(request.visible));
    }

    static void StoreStoryLevel(ChangeProfileRequest request)
    {
        var level = request.level_id ?? 0;
        if (level < 1 || request.id < 1)
        {
            log.Info($"Skipped setting level_id: received {request.level_id}, converted to {level}");
            return;
        }

        var hostsLevel = SyncPrefsKeys.GetStoryCurrentLocalLevelIdKey($"{request.id}");
        var childsLevel = SyncPrefsKeys.GetStoryCurrentLevelKey($"{request.id}");

        // A child whom the server has not placed stays where the host puts her: a parent may correct her age.
        if (SimpleStorageHelper.GetIntegerForKey(childsLevel) is > 0 and var present
            && present == SimpleStorageHelper.GetIntegerForKey(hostsLevel))
            SimpleStorageHelper.SetIntegerForKey(childsLevel, level);

        SimpleStorageHelper.SetIntegerForKey(hostsLevel, level);
        log.Info($"Set level_id {level} for profile {request.id}");
    }
}

using Pivran.Config;
using Pivran.Context;
using Pivran.Diagnostics;
using Pivran.Game.Model.Config;
using Pivran.Game.Model.ContextApp;
using Pivran.Game.Model.Profile;
using Pivran.Game.Model.User;
using Pivran.Support.NativeBridge.Models;
using Environment = Pivran.Config.Environment;

namespace Pivran.User;

/// <summary>
/// Who is using the module, as the host told it. A boot replaces the records; later messages change them in place.
/// </summary>
public static class UserData
{
    static readonly TaggedLog log = new("[UserData]");

    public static UserModel User { get; private set; } = new();
    public static ProfileModel Profile { get; private set; } = new();
    public static ContextAppModel ContextApp { get; private set; } = new();
    public static ConfigContentModel ConfigContent { get; private set; } = new();

    public static int UserID => User.UserId;
    public static int ProfileID => Profile.Id;
    public static string Token => User.Token;
    public static string ProfileName => Profile.Name;
    public static string AvatarPath => Profile.AvatarPath;

    /// <summary>Raised whenever the host has said whether the QA menu is offered.</summary>
    public static event Action<bool>? DebugModeSet;

    static UserData() => Runtime.OnReset(() =>
    {
        User = new();
        Profile = new();
        ContextApp = new();
        ConfigContent = new();
        DebugModeSet = null;
    });

    public static void Initialize(UserModel user, ProfileModel profile, ContextAppModel context)
    {
        User = user;
        Profile = profile;
        ContextApp = context;
        Languages.Select(getValidLanguageId(context.LanguageId));
        DebugModeSet?.Invoke(context.IsDebug);
        EnvironmentConfig.Initialize(context.Environment == "prod" ? Environment.Live : Environment.Dev);
        PivranStoryContext.Initialize(
            $"{context.AppId}", context.DeviceType, context.Os, context.VersionApp, $"{context.DeviceId}",
            context.DeviceInfo, context.LanguageId, user.Token, context.CountryCode);
        RefreshUserScopes();
        log.Info($"Initialized with provided data. UserId={UserID}");
    }

    /// <summary>Signs the development account in, for the tools that run without a host.</summary>
    public static void InitializeWithDefaults()
    {
        Initialize(
            new UserModel(DevelopmentAccount.Token, DevelopmentAccount.UserId, bgMusicVisible: true, showLookBack: true),
            new ProfileModel(DevelopmentAccount.ProfileId, "Dev User Profile", "default_avatar.png"),
            new ContextAppModel(
                DevelopmentAccount.DeviceId, "ios", "4.0.38", 40, "4", "vi", isDebug: true, "dev",
                "Application Version: 4.0.0 OS: ios Model: iPhone12,1 System Version: 18.4.1", "vn"));
        DebugPivran.Log(() => "<color=orange>[UserData] Initialized with DEFAULT DEV data from sync-profile API.</color>");
    }

    public static string getValidLanguageId(string? languageId) => languageId is "vi" or "en" or "ms" or "th" ? languageId : "en";

    /// <summary>Without an e-mail the stored one stays.</summary>
    public static void UpdateUser(string token, int userId, string? email)
    {
        User.Token = token;
        User.UserId = userId;
        User.Email = email ?? User.Email;
        RefreshUserScopes();
        log.Info($"Updated user - ID: {userId}, HasEmail: {!string.IsNullOrEmpty(User.Email)}");
    }

    public static void UpdateUserEmail(string? email)
    {
        User.Email = email ?? "";
        log.Info($"Updated user email: {PrivateData.Hidden}");
    }

    /// <summary>Without a creation time (0) the stored one stays.</summary>
    public static void UpdateProfile(int id, string name, string avatarPath, int childAge, long timeCreated)
    {
        Profile.Id = id;
        Profile.Name = name;
        Profile.AvatarPath = avatarPath;
        Profile.ChildAge = childAge;
        if (timeCreated > 0)
            Profile.TimeCreated = timeCreated;
        RefreshUserScopes();
        log.Info(
            $"Updated profile - ID: {id}, Name: {PrivateData.Hidden}, ChildAge: {childAge}, " +
            $"TimeCreated: {Profile.TimeCreated}, AccountAgeDays: {Profile.AccountAgeDays}");
    }

    public static void UpdateLanguage(string? languageId)
    {
        ContextApp.LanguageId = languageId;
        log.Info($"Updated language: {languageId}");
    }

    /// <summary>Changes the record only: the servers of a run stay those of its first boot.</summary>
    public static void UpdateEnvironment(string environment)
    {
        ContextApp.Environment = environment;
        log.Info($"Updated environment: {environment}");
    }

    public static void UpdateDebugMode(bool isDebug)
    {
        ContextApp.IsDebug = isDebug;
        log.Info($"Updated debug mode: {isDebug}");
        DebugModeSet?.Invoke(isDebug);
    }

    public static void UpdateDeviceId(int deviceId)
    {
        ContextApp.DeviceId = deviceId;
        RefreshUserScopes();
        log.Info($"Updated device ID: {deviceId}");
    }

    public static void InitializeConfigContent(GetConfigContentResponse? response)
    {
        ConfigContent = new(response);
        log.Info(response is null
            ? "Config content response was null. Initialized with default empty config."
            : "Initialized ConfigContent from response.");
    }

    static void RefreshUserScopes()
    {
        WardelUserScope.UpdateFromUserData();
        OstrelUserScope.UpdateFromUserData();
    }
}

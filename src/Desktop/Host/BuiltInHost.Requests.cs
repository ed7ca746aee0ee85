using System.Runtime.InteropServices;
using Newtonsoft.Json.Linq;
using Pivran.Server;
using Pivran.Support.NativeBridge;
using Pivran.Support.NativeBridge.Models;

namespace Pivran.Desktop;

// What the module asks, and what it is told.
public sealed partial class BuiltInHost
{
    const int AppId = 40;
    const string Success = "success", Error = "error";

    Dictionary<string, string> RemoteConfig => new()
    {
        ["story_for_you_active_event_id"] = FamilySwitch.LookBack.IsOn ? "look_back" : "",
        ["home_ui_version"] = FamilySwitch.Classic.IsOn ? "default" : "v2",
        ["complete_story_percentage_threshold"] = "80",
        ["show_transition"] = FamilySwitch.Journey.Text,
        ["is_enabled"] = "true",
        ["is_coming_soon_gen_story"] = FamilySwitch.ComingSoon.Text,
        ["tutorial_video_url"] = account is null ? "" : account.Address + MediaLayout.Root + MediaLayout.MyStoriesTutorial,
        ["aigen_feedback_enabled"] = FamilySwitch.Feedback.Text,
        ["aigen_feedback_milestones"] = "1,3,10",
        ["aigen_feedback_epoch"] = "1",
        ["aigen_feedback_reasons"] = StoryMaker.FeedbackReasons,
        ["test_obd_tarnel_destination"] = "",
    };

    public void Receive(string message)
    {
        if (Line.Take(message) is { } request)
            Handle(request).Forget();
    }

    /// <summary>The module waits without a time limit, so even a request that fails or is unknown gets an answer.</summary>
    async Task Handle(NativeBridgeData request)
    {
        object? answer;
        try
        {
            answer = Know(request) ?? await Do(request) ?? new { status = Success };
        }
        catch (Exception failure)
        {
            log.Error($"\"{request.type}\" failed: {failure.Message}");
            answer = new { status = Error, error_message = failure.Message };
        }

        if (request.response)
            Line.Reply(request, answer);

        // With this question the module shows that it has begun to listen for the child's profile.
        moduleListens |= request.type == "get_config_content";
        OpenModuleWhenReady();
    }

    /// <summary>Null for what is not a plain question.</summary>
    object? Know(NativeBridgeData request) => request.type switch
    {
        "get_user" => new GetUserResponse(
            account?.Token, account?.UserId ?? 0, FamilySwitch.Music.IsOn, FamilySwitch.LookBack.IsOn, Family.Email),
        "get_profile" =>
            new GetProfileResponse(Family.Child.Id, Family.Child.Name, Family.Child.Portrait, Family.Child.Age, Family.Since),
        "get_context" => new GetContextResponse(
            Family.DeviceId, RuntimeInformation.RuntimeIdentifier, Device.AppVersion, AppId, deviceType: "4",
            Family.Language, FamilySwitch.Qa.IsOn, environment: "prod", Device.Model, Family.Country),
        "get_remote_config_value" => RemoteConfig.TryGetValue(Read<GetRemoteConfigRequest>(request).key ?? "", out var value)
            ? new GetRemoteConfigResponse(Success, value, "")
            : new GetRemoteConfigResponse(Error, null, "There is no such key."),

        // This is asked before the server's address is known, so the sample follows by itself.
        "get_config_content" => SamplePromotions.Tutoring(isOffered: false),
        "get_tutoring_params" => new { tag_name_01 = "", tag_name_02 = "", tag_name_03 = "", profile_age = Family.Child.Age },
        "get_leave_contact_status" => new GetLeaveContactStatusResponse(haveLeaveContact: false, mergePhone: "", timeUpdate: 0),

        // The reward of its reading streak is a medal, which is claimed without any form.
        "get_cashback_participant" => new GetCashbackParticipantResponse(FamilySwitch.Streak.IsOn),
        "has_submitted_claim_cashback_form" => new HasSubmittedClaimCashbackFormResponse(Success, Family.HasMedal, ""),
        _ => null,
    };

    /// <summary>Null when there is no more to say than that it was done.</summary>
    async Task<object?> Do(NativeBridgeData request)
    {
        switch (request.type)
        {
            case "open_list_profile":
                OpenPanel();
                return null;
            case "open_web_view":
                OfferPage(HttpCall.ParseUrl(Read<OpenWebViewRequest>(request).url ?? "")).Forget();
                return null;
            case "share_media":
                return await Share(SharedFolder.Keep(Read<ShareMediaRequest>(request)));
            case "share_story":
                return await Share(SharedFolder.Keep(Read<ShareStoryRequest>(request)));
            case "share_cashback_streak":
                return await Share(SharedFolder.Keep(Read<ShareCashbackStreakRequest>(request)));
            case "open_claim_cashback_form":
                await Share(SharedFolder.KeepMedal((await screen.Show<HostMedal>(medal => medal.Begin(Family.Child))).Picture));
                Family.HasMedal = true;
                return new OpenClaimCashbackFormResponse(Success, isBankInfoSubmitted: true, "");
            case "request_notification_permission":
                return await consents.Answer(Read<RequestNotificationPermissionRequest>(request));
            case "submit_email":
                Family.Email = Read<JObject>(request).Value<string>("email") ?? "";
                return null;
            case "open_app_settings":
                OfferSettings();
                return new OpenAppSettingsResponse(opened: true);
            case "audio_book":
                var shelf = Read<AudioBookShelf>(request);
                await screen.Show<AudioBookPlayer>(player => player.Begin(Line, shelf));
                return null;
            case "show_qr_scan":
                screen.ShowOnce<HostStoryNumber>(dialog => dialog.Begin(Line));
                return null;
            case "open_create_story_ai" when account is not null:
                await new StoryMaker(screen, Line, account).Run();
                return null;
            case "show_look_back":
                await screen.Tell("not_here");
                return new { status = Error, error_message = "This host does not offer that." };
            case { } report when report == "push_event" || report.StartsWith("tarnel_"):
                // Analytics go no further than the message log.
                return null;
            default:
                throw new NotSupportedException("The host does not know this message.");
        }
    }

    async Task<object?> Share(Task saving)
    {
        try
        {
            await saving;
        }
        catch
        {
            screen.Tell("not_shared").Forget();
            throw;
        }

        OfferToOpen(SharedFolder.Location).Forget();
        return null;
    }

    async Task OfferToOpen(string folder)
    {
        if (await screen.Ask("shared", folder))
            OpenFolder(folder);
    }

    static T Read<T>(NativeBridgeData request) =>
        request.payload is JObject payload ? payload.ToObject<T>()! : throw new InvalidDataException("Its payload is missing.");
}

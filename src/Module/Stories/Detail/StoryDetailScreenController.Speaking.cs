using Pivran.Manager.Home.Story;
using Pivran.Support;
using Pivran.Support.PermissionService;

namespace Pivran.Manager.Story.Shared;

// The way into speaking: the microphone, the choice of a mode, and for the filmed modes storage and the photo permission.
public sealed partial class StoryDetailScreenController
{
    const string Normal = "Normal";
    const string WithNarration = nameof(StoryMode.SpeakingWithNarration);
    const string WithoutNarration = nameof(StoryMode.SpeakingWithoutNarration);

    static readonly TaggedLog permissionLog = new("[StoryDetailScreen]");
    static readonly TaggedLog log = new("[StoryDetailScreenController]");

    /// <summary>A film needs more than this: 500 MiB.</summary>
    const long RequiredStorageBytes = 524_288_000;

    /// <summary>Treats the computer as short of storage.</summary>
    [Scene] bool debugForceNotMeetPopup;

    /// <summary>The free bytes of the drive that holds the recordings. It may throw.</summary>
    internal Func<long> QueryFreeBytes { get; set; } = () => new DriveInfo(Folders.Persistent).AvailableFreeSpace;

    /// <summary>The speak button: lets the child choose a mode. Nobody can be filmed unheard.</summary>
    public void OpenSpeakingModeSelectionPopup() => BeginSpeaking(() => CheckRecordingPermissionAsync(SpeakUnheard), then: () =>
    {
        if (!PopupHelper.Instance.IsBusy())
            PopupHelper.Instance.ShowPopup<PopupSpeakingModeSelection>(onClickButton: HandleSpeakingModeSelected);
    });

    /// <summary>The journey's way in, where each mode has a button of its own.</summary>
    public void OpenSpeakingModeSelection(string key) =>
        BeginSpeaking(
            () => CheckRecordingPermissionWithPopupAsync(goOnUnheard: key == Normal ? SpeakUnheard : null),
            then: () => HandleSpeakingModeSelected(key));

    public void OpenSpeakingModeSelectionNormal() => OpenSpeakingModeSelection(Normal);

    public void OpenSpeakingModeSelectionSpeakingWithNarration() => OpenSpeakingModeSelection(WithNarration);

    public void OpenSpeakingModeSelectionSpeakingWithoutNarration() => OpenSpeakingModeSelection(WithoutNarration);

    static void ShowNotMeetRequirementsPopupAndMaybeContinue(Action onContinue)
    {
        log.Info("Showing NotMeetRequirements popup");
        PopupHelper.Instance.ShowPopup<PopupNotMeetRequirements>(onClickButton: button =>
        {
            log.Info($"NotMeet popup button: {button}");
            if (button == "Continue")
                onContinue();
        });
    }

    void BeginSpeaking(Func<Task<bool>> checkPermission, Action then)
    {
        Run().Forget();

        async Task Run()
        {
            if (await ValidateBeforeSpeakingAsync(checkPermission))
                then();
        }
    }

    /// <summary>True when a speaking mode may be chosen. A video story has only one, which opens at once.</summary>
    async Task<bool> ValidateBeforeSpeakingAsync(Func<Task<bool>> checkPermission)
    {
        OnNavigationButtonClicked();
        if (!await checkPermission() || !IsLive)
            return false;

        var kind = currentStoryData?.StoryType;
        if (kind == StoryType.Video)
            RequestStoryScreen(StoryMode.Speaking);
        return kind is not (StoryType.AI or StoryType.Video);
    }

    /// <summary>Unlike the speak button's check, it explains every refusal with the popup.</summary>
    async Task<bool> CheckRecordingPermissionWithPopupAsync(Action? goOnUnheard)
    {
        var status = PermissionService?.GetMicrophoneStatus();
        Say($"Permission status: {status}");
        switch (status)
        {
            case AuthorizationStatus.Granted:
                Say("Permission already granted.");
                return true;
            case AuthorizationStatus.NotDetermined:
                Say("Requesting system permission...");
                return await AskForMicrophone() || Refused("User denied system permission.");
            case AuthorizationStatus.Denied:
                return Refused("Permission denied.");
            default:
                return Refused($"Unknown status: {status}.");
        }

        static void Say(string text) => permissionLog.Info(text);

        bool Refused(string reason)
        {
            Say($"{reason} Showing app popup.");
            if (IsLive)
                ShowPopupPermission(goOnUnheard);
            return false;
        }
    }

    void SpeakUnheard() => RequestStoryScreen(StoryMode.Speaking);

    void HandleSpeakingModeSelected(string key)
    {
        log.Info($"Speaking mode selected: {key}");
        var hasResources = CheckHasRequiredResourcesForSpeaking();
        log.Info($"Has required resources: {hasResources}");
        switch (key)
        {
            case Normal:
                RequestStoryScreen(StoryMode.Speaking);
                break;
            case WithNarration:
                PrepareFilm(StoryMode.SpeakingWithNarration, "WithNarration");
                break;
            case WithoutNarration:
                PrepareFilm(StoryMode.SpeakingWithoutNarration, "WithoutNarration");
                break;
        }

        void PrepareFilm(StoryMode mode, string name)
        {
            void Proceed() => RequestPhotoSavePermissionThen(() => RequestStoryScreen(mode));

            if (hasResources)
            {
                log.Info($"Resources OK. Requesting photo permission then proceeding ({name})");
                Proceed();
                return;
            }

            log.Info($"Resources NOT OK. Showing popup first ({name})");
            ShowNotMeetRequirementsPopupAndMaybeContinue(Proceed);
        }
    }

    void RequestPhotoSavePermissionThen(Action onGranted)
    {
        if (PermissionService is not { } permissions)
        {
            log.Warning("PermissionService not available. Proceeding without photo permission.");
            onGranted();
            return;
        }

        log.Info("Requesting photo library add permission...");
        permissions.RequestPhotoLibraryAddPermission(granted =>
        {
            log.Info($"Photo library add permission result: {granted}");
            if (granted)
            {
                log.Info("Photo library add permission granted. Invoking onGranted callback");
                onGranted();
            }
            else if (IsLive)
                ExplainPhotoRefusal();
        });

        static void ExplainPhotoRefusal()
        {
            log.Info("Photo library add permission denied. Showing popup permission");
            if (PopupHelper.Instance.HasActivePopup())
                PopupHelper.Instance.CloseCurrentPopup();
            log.Info("Showing popup permission");
            ShowPopupAddToPhotoPermission();
        }
    }

    bool CheckHasRequiredResourcesForSpeaking()
    {
        if (debugForceNotMeetPopup)
            return false;

        var got = TryGetAvailableStorageBytes(out var available);
        var enough = got && available > RequiredStorageBytes;
        log.Info($"Storage check: got={got}, availableBytes={available}, required>{RequiredStorageBytes}, enough={enough}");
        return enough;
    }

    bool TryGetAvailableStorageBytes(out long available)
    {
        try
        {
            available = QueryFreeBytes();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException or ArgumentException)
        {
            available = 0;
            return false;
        }
    }
}

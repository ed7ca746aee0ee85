using Pivran.Config;
using Pivran.Data.CashbackData;
using Pivran.Data.CourseInstall;
using Pivran.Game.Helper;
using Pivran.Game.SyncSystem.Core;
using Pivran.Service.Helper;
using Pivran.Support;
using Pivran.Support.Email;
using static Pivran.Config.StaticStorage;

namespace Pivran.Course;

// What each step does. The chain logs it, catches what it throws, and moves the bar when it has returned.
public sealed partial class CheckUpdateDataState
{
    /// <summary>True from <c>Work</c> lets the chain go on; <c>Percent</c> is what the loading screen shows after it.</summary>
    /// <param name="CanWait">A later boot can make up for it, if an earlier one has stored a course.</param>
    internal sealed record Step(UpdateStep Name, int Percent, Func<Task<bool>> Work, bool CanWait = false);

    const float SecondsBetweenGroupChecks = 0.1f;
    const int ChecksBetweenLogLines = 50;

    /// <summary>Groups that nobody has been fetching for this many checks will not come.</summary>
    const int IdleChecksBeforeGivingUp = 20;

    /// <summary>In the order of <see cref="UpdateStep"/>.</summary>
    internal List<Step> Steps { get; } =
    [
        new(UpdateStep.InitializeSystem, 10, ExecuteInitializeSystemStep),
        new(UpdateStep.WaitForAddressableGroups, 15, ExecuteWaitForAddressableGroupsStep),
        new(UpdateStep.SyncProfileData, 20, ExecuteSyncProfileDataStep, CanWait: true),
        new(UpdateStep.UpdateCourseData, 40, ExecuteUpdateCourseDataStep, CanWait: true),
        new(UpdateStep.UpdateDataCashback, 50, ExecuteUpdateDataCashbackStep, CanWait: true),
        new(UpdateStep.UpdateAIGenStoryData, 45, ExecuteUpdateAIGenStoryDataStep),
        new(UpdateStep.PreloadTransition, 80, ExecutePreloadTransitionStep),
    ];

    public static string GetErrorMessageForStep(UpdateStep step) => step switch
    {
        UpdateStep.InitializeSystem => "Failed to initialize system. Please check your device and try again.",
        UpdateStep.WaitForAddressableGroups => RequiredAssetGroups.FailureMessage,
        UpdateStep.SyncProfileData => "Failed to sync profile data. Please check your internet connection and try again.",
        UpdateStep.UpdateCourseData => "Failed to update course data. Please check your internet connection and try again.",
        UpdateStep.UpdateDataCashback =>
            "Failed to prepare refund challenge data. Please check your internet connection and try again.",
        UpdateStep.UpdateAIGenStoryData => "Failed to update AI story data. Please check your internet connection and try again.",
        UpdateStep.PreloadTransition => "Failed to load interface components. Please try again.",
        _ => "An error occurred during the update process. Please try again.",
    };

    /// <summary>It is open already, unless it could not be opened or has to be rescued.</summary>
    static async Task<bool> ExecuteInitializeSystemStep()
    {
        var database = DatabaseHelper.Instance.SQLManager;
        if (database.IsOpen)
            return true;

        LoadingSceneHelper.Instance.Say(Languages.Read("loading.rescue") ?? "");
        var isOpen = await Worker.Run(() => database.TryOpen());
        LoadingSceneHelper.Instance.Say("");
        return isOpen;
    }

    static async Task<bool> ExecuteWaitForAddressableGroupsStep()
    {
        try
        {
            return await WaitForAddressableGroupsDownloadComplete();
        }
        catch (Exception error)
        {
            log.Error($"Exception while checking Addressable groups: {error.Message}");
            log.Error($"StackTrace: {error.StackTrace}");
            return true;
        }
    }

    /// <summary>A slow download may take as long as it needs, and so may a parent in front of its error popup.</summary>
    static async Task<bool> WaitForAddressableGroupsDownloadComplete()
    {
        log.Info("Checking Addressable groups download status");
        await RequiredAssetGroups.WhenServiceIsReady();
        for (int check = 0, idleChecks = 0; RequiredAssetGroups.Missing() is [_, ..] missing; check++)
        {
            if (check % ChecksBetweenLogLines == 0)
                log.Info($"Still waiting for groups: {string.Join(", ", missing)}");

            idleChecks = RequiredAssetGroups.IsDownloading || PopupHelper.Instance.HasActivePopup() ? 0 : idleChecks + 1;
            if (idleChecks > IdleChecksBeforeGivingUp)
                return false;

            await Wait.RealSeconds(SecondsBetweenGroupChecks);
        }

        log.Info("All required Addressable groups are ready");
        PrepareFirstScreens().Forget();
        return true;
    }

    /// <summary>Decodes their pictures on other cores, while the next steps wait for the server.</summary>
    static async Task PrepareFirstScreens()
    {
        string[] screens = HomeConfig.IsHomeV2 ? [nameof(TransitionScreenView), CourseHomeStoryStateV2.Template] : [];
        try
        {
            await Task.WhenAll(screens.Select(screen => Catalogue.Prepare(screen)));
        }
        catch (Exception error)
        {
            // Whoever opens the screen meets the same failure, and tells the child.
            log.Info($"A screen could not be prepared: {error.Message}");
        }
    }

    static async Task<bool> ExecuteSyncProfileDataStep()
    {
        SyncHelper.Instance.Initialize();
        SelectEmailPopupHelper.Initialize();
        var isSynced = await SyncHelper.Instance.SyncCurrentProfileData();
        if (!DatabaseHelper.Instance.SQLManager.MustTellOfLoss())
            return isSynced;

        // The family is told once. The next try goes on.
        Troubles.Report(Trouble.LostProgress);
        return false;
    }

    /// <summary>The migrations walk whole tables, so they too keep off the thread that draws the loading screen.</summary>
    public static async Task<bool> ExecuteUpdateCourseDataStep()
    {
        await Worker.Run(DataMigration.RunMigrationsBeforeUpdate);
        var updated = await new CourseUpdateManager().StartUpdateFlowAsync();
        await Worker.Run(DataMigration.RunMigrationsAfterUpdate);
        if (!updated)
            return false;

        await Worker.Run(SupersededDownloads.Remove);
        await Worker.Run(LostDownloadFlags.Restore);
        return true;
    }

    /// <summary>Whether homes and readers find a course on this device.</summary>
    static async Task<bool> HasStoredCourse()
    {
        try
        {
            // Making the repository takes the version back if the tables are lost.
            await Worker.Run(() => new CourseRepository());
            return SimpleStorageHelper.GetIntegerForKey(
                CourseInstall.GetCourseVersionKey(CourseInstall.DefaultCourseId)) > 0 && Troubles.Reported != Trouble.Database;
        }
        catch (Exception error)
        {
            log.Error($"The stored course cannot be used: {error.Message}");
            return false;
        }
    }

    static Task<bool> ExecuteUpdateDataCashbackStep() => new CashbackUpdateManager().StartUpdateFlowAsync();

    static async Task<bool> ExecuteUpdateAIGenStoryDataStep()
    {
        await CheckAIGenStoryRateLimitAsync();
        await DownloadTutorialVideoAsync();
        return true;
    }

    /// <summary>Afterwards the cache holds a fresh status or none.</summary>
    static Task CheckAIGenStoryRateLimitAsync() => AIGenStoryApiHelper.FetchCreationStatusAsync(setNullOnFailure: true);

    /// <summary>The boot waits for the video, but goes on without it.</summary>
    static async Task DownloadTutorialVideoAsync()
    {
        if (AIGenStoryConfig.TutorialVideoUrl is not { Length: > 0 } url)
        {
            log.Info("Tutorial video URL is empty, skipping download");
            return;
        }

        try
        {
            log.Info("Downloading tutorial video...");
            if (await AIGenStoryTutorialVideoDownloadHelper.DownloadTutorialVideoAsync(url) is { Length: > 0 } path)
                log.Info($"Tutorial video downloaded successfully: {path}");
            else
                log.Warning("Tutorial video download failed or was skipped");
        }
        catch (Exception error)
        {
            log.Error($"Error downloading tutorial video: {error.Message}");
        }
    }

    static async Task<bool> ExecutePreloadTransitionStep()
    {
        bool? loaded = null;
        SupportSystem.Require<IScreenService>(SupportSystem.ServiceIDs.ScreenViewService)
            .PreloadView<TransitionScreenView>(outcome => loaded = outcome);
        await Wait.Until(() => loaded.HasValue);
        return loaded == true;
    }
}

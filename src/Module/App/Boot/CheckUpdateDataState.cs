using System.Text.RegularExpressions;
using Pivran.Config;
using Pivran.Manager.Home.AIStories;
using Pivran.Model.EventTracking;
using Pivran.Service.Helper;
using Pivran.Tracking;
using PivranBase.Observer;

namespace Pivran.Course;

public sealed record CheckUpdateDataStateDependency(AIGenStoryProgressManager AIGenStoryProgressManager, UserManager UserManager);

/// <summary>
/// The third state: behind the loading screen it reads the remote configuration and runs the update steps one after another.
/// A step that fails opens a popup whose button runs it again; its cross goes on with what earlier boots have stored.
/// </summary>
public sealed partial class CheckUpdateDataState : AsyncFSMState
{
    const string Operation = "tarnel_loading";
    const int PopupOrder = 1000;
    const float SecondsUntilPopupReturns = 3;

    static readonly TaggedLog log = new("[CheckUpdateDataState]");

    readonly Dictionary<string, object> loadingStepDurations = [];
    CheckUpdateDataStateDependency? dependency;
    TarnelOperationScope? loadingOperation;
    UpdateStep currentStep;
    bool isStateCompleted;

    /// <summary>The child has closed an error popup, and is not to meet the same one again at the next step.</summary>
    bool isContentWithStored;

    /// <summary>Steps cannot be cancelled. The count keeps one of an earlier visit from moving the present one on.</summary>
    int visit;

    /// <summary>The step under way, of whichever visit: two must never write to the database at once.</summary>
    Task runningStep = Task.CompletedTask;

    float LoadingProgress => (int)currentStep * 0.125f;
    string StepName => ToSnakeCase($"{currentStep}");

    /// <summary>A run of capitals is one word: "UpdateAIGenStoryData" gives "update_ai_gen_story_data".</summary>
    public static string ToSnakeCase(string name) =>
        Regex.Replace(name, @"(?<=\p{Ll})(?=\p{Lu})|(?<=\p{Lu})(?=\p{Lu}\p{Ll})", "_").ToLowerInvariant();

    public override void SetUp(object data) => dependency = data as CheckUpdateDataStateDependency;

    public override void OnEnter()
    {
        base.OnEnter();
        isStateCompleted = false;
        isContentWithStored = false;
        currentStep = UpdateStep.InitializeSystem;
        LoadingSceneHelper.Instance.Show();
        EventTrackingHelper.Instance.PushEventViewLoadingScreen(LoadingSource.None);

        var userChanged = dependency?.UserManager.HasUserChanged() ?? false;
        StartLoadingOperation(new() { ["user_changed"] = userChanged });
        if (userChanged)
            ForgetAIStoriesOfPreviousUser();
        ProcessUpdateSteps(++visit).Forget();
    }

    public override void OnExit()
    {
        base.OnExit();
        isStateCompleted = true;
        loadingOperation?.Abandon("exit_state", StepName, LoadingProgress);
        loadingOperation = null;
        LoadingSceneHelper.Instance.Hide();
        EventTrackingHelper.Instance.PushEventLoadingScreenSuccess(LoadingSource.None);
        log.Info("OnExit completed successfully");
    }

    void ForgetAIStoriesOfPreviousUser()
    {
        dependency!.UserManager.MarkUserKnown();
        dependency.AIGenStoryProgressManager.Reset();
        AIGenStoryProgressbar.SetCurrentProgress(0);
        AIGenStoryCreationStatusCache.Clear();
        log.Info("User changed account, reset AIGenStoryProgressManager, " +
            "cleared creation status cache and set current progress to 0");
    }

    async Task ProcessUpdateSteps(int thisVisit)
    {
        var began = Clock.RealTime;
        await GetRemoteConfigAsync();
        if (IsOver(thisVisit))
            return;

        loadingStepDurations["step_remote_config_ms"] = ElapsedMs(began);
        await runningStep;
        await ExecuteCurrentStep(thisVisit);
    }

    /// <summary>Runs the chain from the current step on, to its end or to the first failure.</summary>
    async Task ExecuteCurrentStep(int thisVisit)
    {
        foreach (var step in Steps.Where(step => step.Name >= currentStep).ToList())
        {
            if (IsOver(thisVisit))
            {
                log.Warning($"State already completed, ignoring step {step.Name}");
                return;
            }

            currentStep = step.Name;
            var began = Clock.RealTime;
            var running = Execute(step, thisVisit);
            runningStep = running;
            var succeeded = await running;
            if (!succeeded && !(isContentWithStored && step.CanWait))
            {
                ShowErrorPopup(step.Name, thisVisit);
                return;
            }

            if (succeeded && !IsOver(thisVisit))
                loadingStepDurations[$"step_{StepName}_ms"] = ElapsedMs(began);
        }

        if (!IsOver(thisVisit))
            ExecuteCompleteStep();
    }

    async Task<bool> Execute(Step step, int thisVisit)
    {
        log.Info($"Executing {step.Name} step");
        try
        {
            var succeeded = await step.Work();
            if (!IsOver(thisVisit))
                LoadingSceneHelper.Instance.SetProgress(step.Percent);
            return succeeded;
        }
        catch (Exception error)
        {
            log.Error($"{step.Name} step failed: {error.Message}");
            return false;
        }
    }

    void ExecuteCompleteStep()
    {
        log.Info("Executing Complete step - finalizing state");
        currentStep = UpdateStep.Complete;
        isStateCompleted = true;
        LoadingSceneHelper.Instance.SetProgress(100);
        loadingOperation?.Succeed(extra: loadingStepDurations);
        ObserverManager.TriggerEvent(new StateChannel(StateName.CheckUpdateData, StateStatus.Finish));
        log.Info("State completed successfully");
    }

    void ShowErrorPopup(UpdateStep step, int thisVisit)
    {
        if (IsOver(thisVisit))
        {
            log.Warning($"State completed, ignoring error popup for step {step}");
            return;
        }

        log.Info($"Showing error popup for step: {step}");
        loadingOperation?.Fail("error", "step_failed", StepName, LoadingProgress, loadingStepDurations);
        OfferRetry(thisVisit, StateCancellationToken).Forget();
    }

    /// <summary>
    /// Without a connection, a child still reads what has been downloaded. Where nothing is stored yet, the popup is the only
    /// way on, so one that was merely closed comes back.
    /// </summary>
    async Task OfferRetry(int thisVisit, CancellationToken left)
    {
        while (true)
        {
            var wantsRetry = await PopupNetworkError.Ask(
                "Update Error", GetErrorMessageForStep(currentStep), PopupOrder,
                onShown: () => log.Info($"Error popup shown for step: {currentStep}"), left);
            log.Info("Error popup closed");
            if (wantsRetry)
                break;

            var failed = Steps.Find(step => step.Name == currentStep)!;
            if (failed.CanWait && await HasStoredCourse())
            {
                left.ThrowIfCancellationRequested();
                log.Info($"Going on without step: {currentStep}");
                CourseInstallConfig.Restore();
                isContentWithStored = true;
                currentStep = Steps[Steps.IndexOf(failed) + 1].Name;
                break;
            }

            await Wait.RealSeconds(SecondsUntilPopupReturns, left);
        }

        log.Info($"Retrying step: {currentStep}");
        StartLoadingOperation(new() { ["retry_from_step"] = StepName });
        if (currentStep == UpdateStep.WaitForAddressableGroups)
            RequiredAssetGroups.Download().Forget();
        ExecuteCurrentStep(thisVisit).Forget();
    }

    void StartLoadingOperation(Dictionary<string, object> extra)
    {
        loadingOperation?.Abandon("restarted", StepName, LoadingProgress);
        loadingStepDurations.Clear();
        loadingOperation =
            TarnelOperationScope.Start(Operation, contentType: null, contentId: null, operationKey: Operation, extra);
    }

    bool IsOver(int thisVisit) => isStateCompleted || thisVisit != visit;

    static long ElapsedMs(double since) => (long)((Clock.RealTime - since) * 1000);
}

/*
 * TryShowStep makes a step current and either shows it or waits until its target registers. The
 * view or the target then reports success or a skip, and HandleAction carries out the step's
 * action: another step, the end of the flow or another flow. Listeners are attached after the view
 * is set up and removed before anything else follows, so one step leads to one action. The running
 * flow and its view are fields of the other half of the class, where EndCurrentFlow resets them.
 */
using Pivran.Support.Tooltips;

namespace Pivran.Support;

// The steps of the running flow, and what follows each.
public sealed partial class TooltipManager
{
    int currentStepIndex;
    TooltipTarget? currentTarget;
    /// <summary>
    /// The view gets Initialize for the first step it shows and UpdateStep afterwards. The second
    /// flag marks a view that was hidden here, so that showing the step switches it back on.
    /// </summary>
    bool isViewInitialized, isViewHiddenWhileWaiting;
    string? waitingForTargetId;
    CancellationTokenSource? delayedFlowCancellationSource;

    /// <summary>
    /// Needs a running flow and an index within its steps.
    /// </summary>
    TooltipStep CurrentStep => currentFlow!.Steps[currentStepIndex];

    /// <summary>The current step succeeds as if its view had said so, even while it waits for its target.</summary>
    public void TriggerStepSuccess()
    {
        if (currentFlow == null)
            log.Warning("Cannot trigger step success - no active flow");
        else if (currentStepIndex >= currentFlow.Steps.Count)
            log.Warning("Cannot trigger step success - invalid step index");
        else
        {
            log.Info($"Manually triggering step success for step {currentStepIndex} of flow {currentFlow.FlowId}");
            OnStepSucceeded();
        }
    }

    public void CancelDelayedFlows()
    {
        if (delayedFlowCancellationSource is not { } pending)
            return;

        log.Info("Cancelling delayed tooltip flows");
        // The field is emptied before Cancel, which can run the waiting method's clean-up at once.
        delayedFlowCancellationSource = null;
        pending.Cancel();
    }

    void TryShowStep(int index)
    {
        // Going past the last step completes the flow: with three steps, index 3 ends it. A flow
        // without steps completes as soon as it starts.
        if (currentFlow == null || index >= currentFlow.Steps.Count)
        {
            EndCurrentFlow(markAsCompleted: true);
            return;
        }

        // Must come before currentTarget changes, or the old target would keep its listener and
        // its taps would count for the new step.
        CleanUpCurrentStepListeners();
        currentStepIndex = index;
        var targetId = CurrentStep.TargetId;
        currentTarget = TooltipTarget.GetTarget(targetId);
        if (targetId != "" && currentTarget == null)
            WaitForTarget(targetId);
        else
            ShowCurrentStepView();
    }

    void WaitForTarget(string targetId)
    {
        log.Info($"Waiting for target with id {targetId} to register...");
        if (currentTooltipViewInstance.OrNull()?.Owner is { ActiveSelf: true } view)
        {
            view.SetActive(false);
            isViewHiddenWhileWaiting = true;
        }

        waitingForTargetId = targetId;
        // The event reports every target that registers, so the handler compares ids and ignores
        // the others.
        TooltipTarget.TargetRegistered += OnTargetRegistered;
    }

    void OnTargetRegistered(string id, TooltipTarget target)
    {
        if (id != waitingForTargetId)
            return;

        CleanUpCurrentStepListeners();
        currentTarget = target;
        ShowCurrentStepView();
    }

    void ShowCurrentStepView()
    {
        log.Info($"Showing step {currentStepIndex} of flow {currentFlow!.FlowId}");
        // A view that is gone or throws ends the flow without marking it completed, so the service
        // is free for another.
        if (!CallView(Show))
            EndCurrentFlow(markAsCompleted: false);

        void Show(BaseTooltipView view)
        {
            if (isViewHiddenWhileWaiting)
                view.Owner.SetActive(true);
            isViewHiddenWhileWaiting = false;

            if (isViewInitialized)
                view.UpdateStep(CurrentStep, currentTarget?.Owner);
            else
                view.Initialize(CurrentStep, currentTarget?.Owner);
            isViewInitialized = true;

            // Only now: what a view raises while it is being set up must not end the step.
            view.OnSkipClicked += OnStepSkipped;
            view.OnStepCompleted += OnStepSucceeded;
            currentTarget?.OnTooltipTargetClicked += OnStepSucceeded;
        }
    }

    /// <summary>
    /// Removing a handler that was not added does nothing, so this can be called at any stage and
    /// more than once.
    /// </summary>
    void CleanUpCurrentStepListeners()
    {
        currentTooltipViewInstance?.OnSkipClicked -= OnStepSkipped;
        currentTooltipViewInstance?.OnStepCompleted -= OnStepSucceeded;
        currentTarget?.OnTooltipTargetClicked -= OnStepSucceeded;
        TooltipTarget.TargetRegistered -= OnTargetRegistered;
        waitingForTargetId = null;
    }

    void OnStepSucceeded() => HandleAction(CurrentStep.OnSuccessAction);

    void OnStepSkipped() => HandleAction(CurrentStep.OnSkipAction);

    void HandleAction(TooltipAction action)
    {
        CleanUpCurrentStepListeners();

        // A step can also end by itself, and then the next tap is meant.
        if (Input.PrimaryCameUp) DoubleTapGuard.Raise();
        // The delay counts for a change of flow alone; with other types, or a delay of zero, the
        // action runs at once.
        if (action is { Type: ActionType.GoToFlowById, GoToFlowDelaySeconds: > 0 })
            ExecuteActionAfterDelayAsync(action).Forget();
        else
            Execute(action);
    }

    void Execute(TooltipAction action)
    {
        switch (action.Type)
        {
            case ActionType.GoToNextStep:
                TryShowStep(currentStepIndex + 1);
                break;
            case ActionType.EndFlow:
                EndCurrentFlow(markAsCompleted: true);
                break;
            case ActionType.GoToStepById:
                GoToStep(action.NextStepId);
                break;
            case ActionType.GoToFlowById when action.NextFlowId == "":
                log.Error("Next flow id is empty. Ending flow.");
                EndCurrentFlow(markAsCompleted: false);
                break;
            case ActionType.GoToFlowById:
                // The running flow has to end first, since TryStartFlow refuses while one is
                // active. The next flow must still pass its own checks.
                EndCurrentFlow(markAsCompleted: true);
                TryStartFlow(action.NextFlowId);
                break;
            default:
                log.Error($"Invalid action type: {action.Type}");
                break;
        }
    }

    void GoToStep(string stepId)
    {
        // The first step with the id is taken, and it may lie before the current one, so a flow
        // can go back.
        var index = currentFlow!.Steps.FindIndex(step => step.StepId == stepId);
        if (index >= 0)
        {
            TryShowStep(index);
            return;
        }

        log.Error($"Step with id {stepId} not found. Ending flow.");
        EndCurrentFlow(markAsCompleted: false);
    }

    async Task ExecuteActionAfterDelayAsync(TooltipAction action)
    {
        // At most one delayed change is pending: a new one cancels the one before it. The linked
        // token also ends the wait when the service is destroyed.
        CancelDelayedFlows();
        using var own = CancellationTokenSource.CreateLinkedTokenSource(DestroyToken);
        delayedFlowCancellationSource = own;
        // The flow ends before the wait and not after it. With a delay of 2 seconds its view goes
        // at once, other tooltips may run meanwhile, and the next flow is tried after 2 seconds or
        // later, once no popup or tour is in the way.
        EndCurrentFlow(markAsCompleted: true);
        try
        {
            await Wait.Seconds(action.GoToFlowDelaySeconds, own.Token);
            await Wait.Until(TooltipHelper.Instance.CanShowTooltip, own.Token);
            Execute(action);
        }
        catch (OperationCanceledException)
        {
            log.Info("Delayed flow execution was cancelled");
        }
        finally
        {
            // A newer delayed change may have taken the field, and must stay cancellable.
            if (delayedFlowCancellationSource == own)
                delayedFlowCancellationSource = null;
        }
    }
}

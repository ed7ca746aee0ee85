/*
 * InitService loads the flows, and TryStartFlow or ForceStartFlow picks one and loads its view.
 * StartFlowInternal records the flow as shown, copies the view and hands over to TryShowStep,
 * which runs the steps in the other half of the class. Each flow ends in EndCurrentFlow, which
 * destroys the view and empties the shared fields; currentFlow being null is what lets another
 * start. Calls into the view go through CallView, which catches what they throw.
 */
using Pivran.Service.Helper;
using Pivran.Support.Tooltips;
using Pivran.Tracking;

namespace Pivran.Support;

/// <summary>
/// Runs one tooltip flow at a time, and remembers for each child which flows were shown and completed.
/// A view that fails ends its flow, so that it cannot block the others.
/// </summary>
public sealed partial class TooltipManager : ServiceBase, ITooltipManager
{
    const string FlowFolder = "/TooltipFlows/";

    static readonly TaggedLog log = new("[Tooltips]");

    List<TooltipFlow> tooltipFlows = [];
    TooltipFlow? currentFlow;
    BaseTooltipView? currentTooltipViewInstance;
    /// <summary>
    /// Both are set while a flow runs: the tracking key to go back to, and the one the flow has put
    /// in its place.
    /// </summary>
    string? screenKeyBeforeTooltip, currentTooltipScreenKey;

    public override int GetServiceID() => (int)SupportSystem.ServiceIDs.TooltipManager;

    public override void InitService(SupportSystem host)
    {
        base.InitService(host);
        // The leading slash lets a folder at the root match too: "TooltipFlows/a.config" is found,
        // while "OldTooltipFlows/a.config" is not.
        var files = Catalogue.Main.Index.Paths.Where(path => $"/{path}".Contains(FlowFolder, StringComparison.OrdinalIgnoreCase));
        // OfType drops the files that gave no flow.
        tooltipFlows = [.. files.Select(Catalogue.LoadNow<TooltipFlow>).OfType<TooltipFlow>()];
        log.Info($"Loaded {tooltipFlows.Count} tooltip flows from Resources");
    }

    public bool TryStartFlow(string flowId)
    {
        if (IsTooltipActive() || FindToStart(flowId, "Skipping flow.") is not { } flow)
            return false;

        // Shown is enough to refuse, even if the flow was stopped before its end. The view is
        // loaded last and before anything is recorded, so a flow without a view is not used up.
        if (flow.IsShown)
            log.Info($"Flow {flowId} already shown. Skipping flow.");
        else if (flow.Prerequisites.Find(prerequisite => !prerequisite.IsPrerequisiteSatisfied()) is { } unmet)
            log.Info($"Prerequisite {unmet.FlowId} not satisfied. Skipping flow {flowId}");
        else if (LoadView(flow, "cannot start") is { } view)
            return StartFlowInternal(flow, view);
        return false;
    }

    /// <summary>
    /// Skips the checks for shown and prerequisites, but still needs a known id, a view, no running
    /// flow and no loading screen. The flow is recorded as shown here too.
    /// </summary>
    public bool ForceStartFlow(string flowId)
    {
        if (IsTooltipActive() || FindToStart(flowId, "Cannot force start flow.") is not { } flow)
            return false;
        if (LoadView(flow, "cannot be force-started") is not { } view)
            return false;

        log.Info($"Force starting flow: {flowId} (bypassing IsShown and prerequisite checks)");
        return StartFlowInternal(flow, view);
    }

    public void StopFlow(string flowId)
    {
        if (string.IsNullOrEmpty(flowId))
            log.Warning("Cannot stop flow - flowId is null or empty");
        else if (currentFlow == null)
            log.Info($"No active flow to stop for flowId: {flowId}");
        else if (currentFlow.FlowId != flowId)
            log.Info($"Flow {flowId} is not currently active (current: {currentFlow.FlowId})");
        else
        {
            log.Info($"Stopping flow: {flowId}");
            // The view hears of the stop while it still exists. The result is ignored, so a view
            // that throws here is still removed below.
            CallView(view => view.OnFlowStopped());
            CancelDelayedFlows();
            EndCurrentFlow(markAsCompleted: false);
        }
    }

    /// <summary>Stops the flow that runs, and lets it start anew another time.</summary>
    public void PostponeActiveFlow()
    {
        if (currentFlow is not { } flow)
            return;

        // StopFlow empties currentFlow, so the id for the key comes from the local variable.
        // TryStartFlow looks at the shown key, and deleting it lets the flow start again.
        StopFlow(flow.FlowId);
        Preferences.Delete(TooltipFlow.ShownKey(flow.FlowId));
        Preferences.Save();
    }

    /// <summary>
    /// An id that no loaded flow has gives false, whatever the preferences hold.
    /// </summary>
    public bool HasTooltipFlowShown(string flowId) => Find(flowId) is { IsShown: true };

    public bool HasTooltipFlowCompleted(string flowId) => Find(flowId) is { IsCompleted: true };

    public string? ActiveFlowId => currentFlow?.FlowId;

    public bool IsTooltipActive() => currentFlow != null;

    /// <summary>Adds a flow that has no file.</summary>
    internal void Add(TooltipFlow flow) => tooltipFlows.Add(flow);

    /// <summary>
    /// With two flows of the same id the first in the list wins, so a flow added later does not
    /// replace one from a file.
    /// </summary>
    TooltipFlow? Find(string flowId) => tooltipFlows.Find(flow => flow.FlowId == flowId);

    TooltipFlow? FindToStart(string flowId, string consequence)
    {
        if (Find(flowId) is { } flow)
            return flow;

        log.Error($"Flow with id {flowId} not found. {consequence}");
        return null;
    }

    static BaseTooltipView? LoadView(TooltipFlow flow, string consequence)
    {
        var view = flow.ViewTemplate == "" ? null : Catalogue.LoadNow<SceneObject>(flow.ViewTemplate)?.Get<BaseTooltipView>();
        if (view == null)
            log.Error($"Flow {flow.FlowId} has no view and {consequence}.");
        return view;
    }

    bool StartFlowInternal(TooltipFlow flow, BaseTooltipView template)
    {
        // Refused before anything is recorded, so the flow can still start once the loading screen
        // has gone.
        if (LoadingSceneHelper.Instance.IsVisible())
        {
            log.Info($"Loading screen visible, skip starting flow {flow.FlowId}");
            return false;
        }

        log.Info($"Starting flow: {flow.FlowId}");
        screenKeyBeforeTooltip = TarnelTrackingContext.CurrentScreenKey;
        currentTooltipScreenKey = ScreenKeyOf(flow.FlowId);
        TarnelTrackingContext.SetScreenKey(currentTooltipScreenKey);
        // Recorded before the first step appears, so a flow that is still waiting for its first
        // target already counts as shown.
        Remember(TooltipFlow.ShownKey(flow.FlowId));

        currentTooltipViewInstance = template.Copy(Owner);
        isViewInitialized = isViewHiddenWhileWaiting = false;
        // All fields are set before the first step, because TryShowStep reads them and may end the
        // flow straight away. True therefore means that the flow was started, not that it is still
        // running.
        currentFlow = flow;
        TryShowStep(0);
        return true;
    }

    void EndCurrentFlow(bool markAsCompleted)
    {
        // A second call finds no flow and does nothing, so callers need not check first.
        if (currentFlow is not { } flow)
            return;

        if (markAsCompleted)
        {
            Remember(TooltipFlow.CompletedKey(flow.FlowId));
            log.Info($"Flow {flow.FlowId} completed successfully");
        }

        // The listeners go while the view and target are still known, and the view gets its last
        // call before its object is destroyed.
        CleanUpCurrentStepListeners();
        CallView(view => view.OnBeforeDestroy());
        currentTooltipViewInstance?.Owner.Destroy();
        currentTooltipViewInstance = null;
        currentTarget = null;
        currentFlow = null;
        currentStepIndex = 0;

        // A screen that has set a key of its own meanwhile keeps it.
        if (TarnelTrackingContext.CurrentScreenKey == currentTooltipScreenKey)
            TarnelTrackingContext.SetScreenKey(screenKeyBeforeTooltip);
        screenKeyBeforeTooltip = currentTooltipScreenKey = null;
    }

    /// <summary>False when the view is gone or has failed.</summary>
    bool CallView(Action<BaseTooltipView> call) => currentTooltipViewInstance.OrNull() is { } view
        && Attempt.To($"[Tooltips] The view of flow {currentFlow?.FlowId} failed: ", () => call(view));

    /// <summary>
    /// Hyphens and spaces become underscores first: "go-to lesson" reaches ToSnakeCase as
    /// "go_to_lesson".
    /// </summary>
    static string ScreenKeyOf(string flowId) => "tarnel_tooltip_"
        + (flowId == "" ? "unknown" : ScreenKeyHelper.ToSnakeCase(flowId.Replace('-', '_').Replace(' ', '_')));

    static void Remember(string key)
    {
        // TooltipFlow tests whether the key exists and does not read the value, so writing 0 would
        // not undo it; the key has to be deleted.
        Preferences.SetInt(key, 1);
        Preferences.Save();
    }
}

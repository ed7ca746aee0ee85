namespace Pivran.Support.Tooltips;

/// <summary>
/// Marks an element as what tooltip steps of an id point at. Of several enabled ones with one id, the first is registered
/// and the latest takes over when it goes.
/// </summary>
public sealed class TooltipTarget : Component, IClickHandler
{
    static readonly TaggedLog log = new("[Tooltips]");

    static readonly Dictionary<string, TooltipTarget> targets = [];
    static readonly List<TooltipTarget> enabledTargets = [];

    [Scene] string targetId = "";

    static TooltipTarget() => Runtime.OnReset(() =>
    {
        targets.Clear();
        enabledTargets.Clear();
        TargetRegistered = TargetUnregistered = null;
    });

    public static event Action<string, TooltipTarget>? TargetRegistered, TargetUnregistered;

    public event Action? OnTooltipTargetClicked;

    public string TargetId
    {
        get => targetId;
        set
        {
            if (value == targetId)
                return;

            var oldId = targetId;
            Unregister();
            targetId = value;
            PromoteFallback(oldId);
            if (IsLive)
                TryRegister();
        }
    }

    public static TooltipTarget Attach(SceneObject owner, string id)
    {
        var target = owner.Get<TooltipTarget>() ?? owner.Add(new TooltipTarget { targetId = id });
        target.TargetId = id;
        return target;
    }

    public static TooltipTarget? GetTarget(string id) => targets.GetValueOrDefault(id);

    public void TriggerClick() => OnTooltipTargetClicked?.Invoke();

    public void OnClick(PointerEvent pointer) => TriggerClick();

    protected override void OnEnable()
    {
        enabledTargets.Add(this);
        TryRegister();
    }

    protected override void OnDisable()
    {
        enabledTargets.Remove(this);
        if (Unregister())
            PromoteFallback(targetId);
    }

    static void PromoteFallback(string id)
    {
        if (id != "" && !targets.ContainsKey(id))
            enabledTargets.FindLast(target => target.Owner.ActiveInHierarchy && target.targetId == id)?.TryRegister();
    }

    void TryRegister()
    {
        if (targetId == "")
            log.Warning($"TooltipTarget on {Owner.Name} has no targetId");
        else if (targets.TryAdd(targetId, this))
            TargetRegistered?.Invoke(targetId, this);
        else if (targets[targetId] != this)
            log.Warning($"TooltipTarget on {Owner.Name} has duplicate targetId: {targetId}");
    }

    bool Unregister()
    {
        if (GetTarget(targetId) != this)
            return false;

        targets.Remove(targetId);
        TargetUnregistered?.Invoke(targetId, this);
        return true;
    }
}

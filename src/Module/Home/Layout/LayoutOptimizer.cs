namespace Pivran.Manager.Home;

/// <summary>Lays its object out once, then switches the object's layout components off.</summary>
public sealed class LayoutOptimizer : Component
{
    [Scene] bool disableLayoutGroups = true;
    [Scene] bool disableContentFitters = true;
    [Scene] bool disableLayoutElements;

    List<Component> rules = [];
    Routine? rebuild;

    public void TriggerRebuild()
    {
        if (!IsLive)
            return;

        rebuild?.Stop();
        rebuild = StartRoutine(Rebuild());
    }

    protected override void OnWake() => rules = [.. Owner.Components.Where(part => part is LayoutRule or LayoutElement)];

    protected override void OnEnable() => TriggerRebuild();

    protected override void OnDisable() => rebuild?.Stop();

    IEnumerator<Yield> Rebuild()
    {
        rules.ForEach(rule => rule.Enabled = true);
        yield return Yield.EndOfFrame;
        Layout.Rebuild(Owner);
        rules.ForEach(rule => rule.Enabled = !IsSwitchedOff(rule));
    }

    bool IsSwitchedOff(Component rule) => rule switch
    {
        LayoutGroup => disableLayoutGroups,
        SizeFitter => disableContentFitters,
        _ => disableLayoutElements,
    };
}

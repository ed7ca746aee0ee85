namespace Pivran.Engine;

/// <summary>
/// A piece of behaviour or looks on a <see cref="SceneObject"/>. A hook that fails is logged and ends only itself.
/// </summary>
[Scene]
public abstract class Component : EngineObject
{
    bool enabled = true;
    bool woken, started, ending;
    CancellationTokenSource? lifetime;

    public SceneObject Owner { get; internal set; }

    /// <summary>The component's own switch, apart from its object's.</summary>
    [Scene]
    public bool Enabled
    {
        get => enabled;
        set
        {
            if (enabled == value) return;
            BeforeSwitch();
            enabled = value;
            World.NoteStructureChange();
            AfterSwitch();
            Refresh();
        }
    }

    /// <summary>Enabled on an object that is active with all its parents.</summary>
    public bool IsLive { get; private set; }

    /// <summary>Fires when the component is destroyed.</summary>
    public CancellationToken DestroyToken => IsDestroyed ? new(canceled: true) : (lifetime ??= new()).Token;

    /// <summary>Override to get one "not paused" right after waking.</summary>
    protected virtual bool WantsPauseAfterWake => false;

    public Routine StartRoutine(IEnumerator<Yield> steps) => Routine.Start(this, steps);

    public void StopAllRoutines() => Routine.StopAll(this);

    /// <summary>Takes the component off its object at the end of the frame.</summary>
    public void Remove() => World.Condemn(this);

    public void RemoveNow()
    {
        if (ending) return;
        End();
        IsDestroyed = true;
        Owner?.Detach(this);
    }

    public override string ToString() => $"{GetType().Name} on {Owner}";

    /// <summary>Once, inside the call that first makes the object active.</summary>
    protected virtual void OnWake() { }

    protected virtual void OnEnable() { }

    /// <summary>Once, at the end of the first frame in which the component is live.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnFixedStep() { }

    protected virtual void OnFrame() { }

    /// <summary>After tweens and skeletons: poses and places are final.</summary>
    protected virtual void OnLateFrame() { }

    protected virtual void OnDisable() { }

    /// <summary>Only for components that have woken.</summary>
    protected virtual void OnDestroy() { }

    protected virtual void OnPause(bool paused) { }

    protected virtual void OnFocus(bool focused) { }

    protected virtual void OnQuit() { }

    /// <summary>The object's size or pivot changed. Comes on inactive objects too.</summary>
    protected internal virtual void OnRectChanged() { }

    /// <summary>
    /// A child came, went, moved among its siblings, was shown, hidden or resized. Comes on inactive objects too.
    /// </summary>
    protected internal virtual void OnChildrenChanged() { }

    /// <summary>
    /// The component came to its object, or the object or one above it got another parent. On inactive objects too.
    /// </summary>
    internal virtual void OnAttached() { }

    internal bool HasWoken => woken;

    // Layouts must hear of their switch on inactive objects too, where no hook runs.
    internal virtual void BeforeSwitch() { }

    internal virtual void AfterSwitch() { }

    /// <summary>Runs the wake, enable or disable hook that the present flags call for.</summary>
    internal void Refresh()
    {
        if (Owner is null) return;
        if (!woken && !ending && Owner.ActiveInHierarchy)
        {
            woken = true;
            Run(Hook.Wake);
            if (WantsPauseAfterWake) Run(Hook.Pause);
        }

        var live = enabled && !ending && Owner.ActiveInHierarchy;
        if (live == IsLive) return;
        IsLive = live;
        if (live && !started) Hooks.QueueStart(this);
        Run(live ? Hook.Enable : Hook.Disable);
    }

    internal void StartIfDue()
    {
        if (started || !IsLive) return;
        started = true;
        Hooks.Join(this);
        Run(Hook.Start);
    }

    internal void End()
    {
        if (ending) return;
        ending = true;
        Refresh();
        StopAllRoutines();
        if (woken) Run(Hook.Destroy);
        Log.Guard((lifetime ??= new()).Cancel);
    }

    internal void Run(Hook hook, bool flag = false)
    {
        try
        {
            switch (hook)
            {
                case Hook.Wake: OnWake(); break;
                case Hook.Enable: OnEnable(); break;
                case Hook.Start: OnStart(); break;
                case Hook.FixedStep: OnFixedStep(); break;
                case Hook.Frame: OnFrame(); break;
                case Hook.LateFrame: OnLateFrame(); break;
                case Hook.Disable: OnDisable(); break;
                case Hook.Destroy: OnDestroy(); break;
                case Hook.Pause: OnPause(flag); break;
                case Hook.Focus: OnFocus(flag); break;
                case Hook.Quit: OnQuit(); break;
            }
        }
        catch (Exception failure)
        {
            Log.Exception(failure);
        }
    }
}

public static class ComponentExtensions
{
    /// <summary>Copies the component's whole object and returns the copy's counterpart.</summary>
    public static T Copy<T>(this T original, SceneObject? parent = null) where T : Component =>
        (T)new Copier(original.Owner).Into(parent).CounterpartOf(original);
}

/// <summary>One component of a type in all scenes: the first that wakes, or one that is made when it is asked for.</summary>
public abstract class SceneSingleton<T> : Component where T : SceneSingleton<T>
{
    static T? instance;
    static bool hasEnded;

    [Scene] bool printTrace;

    static SceneSingleton() => Runtime.OnReset(() =>
    {
        instance = null;
        IsAwakened = IsStarted = hasEnded = false;
    });

    public static bool IsAwakened { get; private set; }

    public static bool IsStarted { get; private set; }

    /// <summary>None once the registered one has been destroyed, until another wakes.</summary>
    public static T? Instance => instance.OrNull() ?? (hasEnded ? null : instance = World.Find<T>() ?? CreateNewInstance());

    protected virtual void SingletonAwakened() { }

    protected virtual void SingletonStarted() { }

    protected virtual void SingletonDestroyed() { }

    protected virtual void NotifyInstanceRepeated() => Remove();

    protected sealed override void OnWake()
    {
        if (instance.OrNull() is { } first && first != this)
        {
            if (printTrace) DebugPivran.LogWarning(() => Trace($"{Owner.Name} is a duplicate singleton."));
            NotifyInstanceRepeated();
            return;
        }

        instance = (T)this;
        Owner.KeepAcrossScenes = true;
        if (IsAwakened) return;
        PrintLog("wakes");
        SingletonAwakened();
        IsAwakened = true;
    }

    protected sealed override void OnStart()
    {
        if (IsStarted) return;
        PrintLog("starts");
        SingletonStarted();
        IsStarted = true;
    }

    protected sealed override void OnDestroy()
    {
        if (instance != this) return;
        hasEnded = true;
        PrintLog("is destroyed");
        SingletonDestroyed();
    }

    static T CreateNewInstance() => new SceneObject($"__{typeof(T).Name} (Singleton)").Add<T>();

    void PrintLog(string step)
    {
        if (printTrace) DebugPivran.Log(() => Trace($"{Owner.Name} {step}."));
    }

    string Trace(string line) => $"<b>[{Clock.Frame}][{GetType().Name.ToUpperInvariant()}] {line} </b>";
}

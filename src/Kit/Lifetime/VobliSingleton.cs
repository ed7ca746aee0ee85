/// <summary>
/// A component of which one serves the whole process. The first to wake stays; a later one destroys its object.
/// </summary>
public abstract class VobliSingleton<T> : Component where T : VobliSingleton<T>
{
    static T? instance;

    /// <summary>Set before the base wakes, it keeps the instance across scene loads.</summary>
    protected bool dontDestroyOnLoad;

    /// <summary>The instance, found in the scene or created when there is none.</summary>
    public static T Instance => instance ??= World.Find<T>() ?? new SceneObject(typeof(T).FullName!).Add<T>();

    /// <summary>The instance if there is one; asking creates none.</summary>
    public static T? Existing => instance;

    protected override void OnWake()
    {
        if (instance is null)
        {
            instance = (T)this;
            if (dontDestroyOnLoad) Owner.KeepAcrossScenes = true;
        }
        else if (instance != this)
        {
            Owner.Destroy();
        }
    }

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }

    protected override void OnQuit()
    {
        if (instance != this) return;
        Owner.Destroy();
        instance = null;
    }
}

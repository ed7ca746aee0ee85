namespace Pivran.Engine;

/// <summary>The running scene: its roots, searches through it, and what happens to it at the end of a frame.</summary>
public static class World
{
    internal static readonly List<SceneObject> RootList = [];

    static readonly Queue<EngineObject> condemned = new();

    // One for each caller: of several who await one task only the first goes on at once, the others a frame later.
    static readonly Queue<TaskCompletionSource> startWaiters = new();

    public static IReadOnlyList<SceneObject> Roots => RootList;

    /// <summary>
    /// Rises whenever anything is added, removed, reordered, shown, hidden or switched: the key for caches of the tree.
    /// </summary>
    public static int StructureVersion { get; private set; }

    internal static bool StartsAreDue => Hooks.StartsAreDue || startWaiters.Count > 0;

    /// <summary>The first such component on an active object.</summary>
    public static T? Find<T>() where T : class =>
        RootList.Where(root => root.ActiveSelf).Select(root => root.GetInChildren<T>())
            .FirstOrDefault(found => found is not null);

    /// <summary>Some ask several times a second, so it makes no garbage but the list.</summary>
    public static List<T> FindAll<T>(bool includeInactive = false) where T : class
    {
        List<T> found = [];
        foreach (var root in RootList)
            if (includeInactive || root.ActiveSelf) root.AddAllInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first active object of that name.</summary>
    public static SceneObject? Find(string name) =>
        RootList.SelectMany(root => root.SelfAndDescendants())
            .FirstOrDefault(found => found.ActiveInHierarchy && found.Name == name);

    /// <summary>Calls the public method of that name, with one text argument, on a named object. Safe from any thread.</summary>
    public static void Send(string objectName, string method, string argument) => MainThread.Post(() =>
    {
        foreach (var component in Find(objectName)?.Components ?? [])
        {
            if (component.GetType().GetMethod(method, [typeof(string)]) is not { } found) continue;
            found.CreateDelegate<Action<string>>(component)(argument);
            return;
        }

        Log.Error($"No object \"{objectName}\" takes the call \"{method}\".");
    });

    /// <summary>Ends when everything that is live now has run its start hook.</summary>
    public static Task WhenStarted()
    {
        var waiter = new TaskCompletionSource();
        startWaiters.Enqueue(waiter);
        return waiter.Task;
    }

    /// <summary>Destroys every root that is not kept across scenes.</summary>
    public static void UnloadScene()
    {
        foreach (var root in RootList.Where(root => !root.KeepAcrossScenes).ToArray()) root.DestroyNow();
    }

    public static void NoteStructureChange() => StructureVersion++;

    internal static void Condemn(EngineObject thing) => condemned.Enqueue(thing);

    internal static void DestroyCondemned()
    {
        while (condemned.TryDequeue(out var thing))
        {
            (thing as SceneObject)?.DestroyNow();
            (thing as Component)?.RemoveNow();
        }
    }

    internal static void RunStarts()
    {
        Hooks.RunStarts();
        for (var due = startWaiters.Count; due > 0 && startWaiters.TryDequeue(out var waiter); due--) waiter.SetResult();
    }

    internal static void Broadcast(Hook hook, bool flag = false)
    {
        foreach (var component in FindAll<Component>())
            if (!component.IsDestroyed) component.Run(hook, flag);
    }

    internal static void Clear()
    {
        // Destroy hooks may create objects of their own, a singleton most often.
        for (var round = 0; round < 10 && RootList.Count > 0; round++)
            foreach (var root in RootList.ToArray()) root.DestroyNow();
        condemned.Clear();
        startWaiters.Clear();
    }
}

/// <summary>Delayed calls that belong to a component, and fading a whole tree.</summary>
public static class HelperManager
{
    public delegate void Handler(SceneObject visited);

    /// <summary>
    /// Never calls inside the call, and never once the target's object was hidden. A switched-off target is refused.
    /// </summary>
    public static Routine? Schedule(Component? target, float delayTime, Action? callback) =>
        target.IsMissing() || !target.Enabled ? null : target.StartRoutine(ScheduleDelay(delayTime, callback));

    /// <summary>Gives every graphic and shadow on and below the object this alpha, hidden ones too.</summary>
    public static void SetAlphaCascade(SceneObject root, float alpha) =>
        TraverseGameObject(root, visited => SetAlpha(visited, Math.Clamp(alpha, 0, 1)));

    /// <summary>Parents before children. The handler may add children as it goes.</summary>
    public static void TraverseGameObject(SceneObject root, Handler? handler)
    {
        handler?.Invoke(root);
        for (var i = 0; i < root.Children.Count; i++) TraverseGameObject(root.Children[i], handler);
    }

    static IEnumerator<Yield> ScheduleDelay(float delayTime, Action? callback)
    {
        yield return Yield.Seconds(delayTime);
        callback?.Invoke();
    }

    static void SetAlpha(SceneObject thing, float alpha)
    {
        foreach (var shadow in thing.GetAll<Shadow>()) shadow.Alpha = alpha;
        thing.Get<Graphic>()?.Alpha = alpha;
    }
}

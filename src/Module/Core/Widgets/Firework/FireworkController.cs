namespace PivranBase.Firework;

/// <summary>The short burst for a right answer. It never hides itself: its caller does, when it has ended.</summary>
public abstract class FireworkController : Component
{
    public abstract void Scale(Vector2 scale);

    public abstract void SetActive(bool isActive);

    /// <summary>In world units.</summary>
    public abstract void SetPosition(Vector2 position);

    /// <summary>
    /// <paramref name="onStart"/> runs inside the call; <paramref name="onComplete"/> once, at the next end of a burst.
    /// </summary>
    public abstract void PlayAnimation(bool isLoop, Action? onStart, Action? onComplete);

    public abstract void SetParent(SceneObject parent);
}

namespace PivranBase.Firework;

/// <summary>The short burst for a right answer. Games call <see cref="Burst(SceneObject)"/>; the rest are its steps.</summary>
public abstract class FireworkController : Component
{
    // In world units.
    const float OwnWidth = 5, NarrowestBurst = 4, WidestBurst = 7.5f, Margin = 2.6f;

    /// <summary>One burst around the object, a little bigger than it.</summary>
    public void Burst(SceneObject around)
    {
        var box = around.WorldBounds;
        Scale(new(Math.Clamp(Math.Max(box.Width, box.Height) + Margin, NarrowestBurst, WidestBurst) / OwnWidth));
        Burst(box.Center);
    }

    /// <summary>The same, awaited. The token ends only the waiting.</summary>
    public Task Burst(SceneObject around, CancellationToken cancel)
    {
        Burst(around);
        return Wait.While(() => Owner.ActiveInHierarchy, cancel);
    }

    /// <summary>One burst at a world position, at the scale that the firework has. It hides itself afterwards.</summary>
    public void Burst(Vector2 position)
    {
        SetPosition(position);
        SetActive(true);
        PlayAnimation(isLoop: false, onStart: null, onComplete: () => SetActive(false));
    }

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

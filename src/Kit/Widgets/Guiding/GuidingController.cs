namespace PivranBase.Guiding;

/// <summary>
/// The hand that shows the child what to do. Places are world positions. The newest hint always wins, and a hidden hand does
/// nothing and calls nobody back: show it first.
/// </summary>
public abstract class GuidingController : Component
{
    public abstract void Scale(Vector2 scale);

    /// <summary>Taps until the next hint; <paramref name="onFinish"/> comes after every tap.</summary>
    public abstract void Tap(Vector2 position, Action? onStart = null, Action? onFinish = null);

    /// <summary>Leaves, calls back, and hides.</summary>
    public abstract void HideTap(Action? onFinish = null);

    public abstract void SetActive(bool isActive);

    /// <summary>Takes hold, moves once, lets go, calls back, and hides.</summary>
    public abstract void Drag(Vector2 startPositon, Vector2 finishPosition, float duration,
        Action? onStart = null, Action<Vector2>? onProgress = null, Action? onFinish = null);

    /// <summary>Presses and stays down until the next hint.</summary>
    public abstract void Hold(Vector2 position, Action? onStart = null);

    public abstract void SetParent(SceneObject parent);
}

namespace PivranBase.EndGame;

/// <summary>The full-screen cheer at the end of a game. Activate it, play it, and deactivate it when it has completed.</summary>
public abstract class EndGameController : Component
{
    public abstract void Scale(Vector2 scale);

    public abstract void SetActive(bool isActive);

    public abstract void SetPosition(Vector2 position);

    public abstract void SetParent(SceneObject parent);

    /// <summary><paramref name="onComplete"/> comes exactly once, however the celebration ends.</summary>
    public abstract void PlayAnimation(Action? onStart, Action? onComplete);
}

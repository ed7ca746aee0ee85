namespace Pivran.Game.VARirerad;

public sealed class ShakeEffectSceneController : Component
{
    const float Duration = 0.5f, Strength = 20;
    const int Vibrato = 20;

    [Scene] List<SceneObject> targets;

    readonly Dictionary<SceneObject, Vector2> originalPositions = [];

    /// <summary>A target keeps the first position that was recorded for it.</summary>
    public void SetOriginalPositions() => targets.ForEach(target => originalPositions.TryAdd(target, target.LocalPosition));

    public void Shake()
    {
        foreach (var (target, home) in originalPositions)
        {
            target.LocalPosition = home;
            target.Shake(Duration, Strength, Vibrato).OnComplete(() => target.LocalPosition = home);
        }
    }
}

namespace Pivran.Game.ShadowMatching;

/// <summary>A paper cloud that drifts slowly across the screen and back.</summary>
public sealed class CloudController : Component
{
    const float MOVE_OUT = 100;

    [Scene] SceneObject targetPointOutScreen;

    protected override void OnStart() =>
        Owner.MoveTo(targetPointOutScreen.Position, MOVE_OUT).Eased(Ease.Linear).Looped(Tween.Forever, LoopMode.ThereAndBack);
}

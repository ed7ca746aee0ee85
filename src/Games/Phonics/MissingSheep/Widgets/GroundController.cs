namespace Pivran.Game.RadoriruZeder;

/// <summary>The flowers in the foreground, which swing aside and back as the answers come.</summary>
public sealed class GroundController : Component
{
    [Scene] SceneObject pointMove;

    Vector2 originPos;

    public Tween MoveLeft(float seconds) => Owner.MoveTo(pointMove.Position, seconds).Eased(Ease.Linear);

    public Tween MoveRight(float seconds) => Owner.MoveLocalTo(originPos, seconds).Eased(Ease.Linear);

    protected override void OnWake() => originPos = Owner.LocalPosition;
}

namespace Pivran.Game.NumberChallenge;

/// <summary>The train, which waits beside the screen.</summary>
public sealed class BarQuestionController : Component
{
    const float MoveSeconds = 0.5f;

    [Scene] SceneObject targetPosition;

    public Vector2 OriginPos { get; private set; }

    public Tween MoveIn() => Owner.MoveTo(targetPosition.Position, MoveSeconds).Eased(Ease.Linear);

    public void MoveOut() => Owner.MoveTo(OriginPos, MoveSeconds).Eased(Ease.Linear);

    protected override void OnWake() => OriginPos = Owner.Position;
}

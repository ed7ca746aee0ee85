namespace Pivran.Game.HatchingEggs;

/// <summary>The title, which crosses the screen with a rest in the middle.</summary>
public sealed class GameNameController : Component
{
    [Scene] SceneObject pointCenter, pointOutRight;

    public void MoveIn() => Owner.MoveTo(pointCenter.Position, 1).Eased(Ease.Linear);

    public void MoveOut() => Owner.MoveTo(pointOutRight.Position, 0.5f).Eased(Ease.Linear);
}

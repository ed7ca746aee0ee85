namespace Pivran.Game.BuildingDemolition;

/// <summary>Heaps of rubble, which slide to the ground as soon as they are shown.</summary>
public sealed class RuinController : Component
{
    [Scene] List<SceneObject> ruinsMove, pointsMove;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    protected override void OnWake()
    {
        foreach (var (heap, point) in ruinsMove.Zip(pointsMove)) heap.MoveTo(point.Position, seconds: 1).Eased(Ease.Linear);
    }
}

namespace Pivran.Game.BuildingDemolition;

public sealed class BuildingController : Component
{
    [Scene] SceneObject roof, floor3;

    /// <summary>Where the roof lies on two floors.</summary>
    [Scene] SceneObject pointRoof;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    public void SetActiveFloor3(bool isActive) => floor3.SetActive(isActive);

    public void SetPositionRoof() => roof.Position = pointRoof.Position;

    /// <summary>Lets the roof sink.</summary>
    public Tween Move(float seconds) => roof.MoveTo(pointRoof.Position, seconds).Eased(Ease.Linear);
}

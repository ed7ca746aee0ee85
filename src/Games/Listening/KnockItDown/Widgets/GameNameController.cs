namespace Pivran.Game.BuildingDemolition;

/// <summary>The title.</summary>
public sealed class GameNameController : Component
{
    public void SetActive(bool isActive) => Owner.SetActive(isActive);
}

namespace Pivran.Game.BuildingDemolition;

public sealed class DustSpineController : Component
{
    [Scene] SkeletonGraphic skeletonGraphic;

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    public void Fade(float alpha, float seconds) => skeletonGraphic.FadeTo(alpha, seconds).Eased(Ease.Linear);
}

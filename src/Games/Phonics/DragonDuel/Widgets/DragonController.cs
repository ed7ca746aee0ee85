namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Where the dragon stands, and his breath.</summary>
public sealed class DragonController : Component
{
    [Scene] SceneObject objectDragon, pointFaceDragon, pointDragon, pointStartDragon;
    [Scene] SkeletonGraphic animFire;

    [Scene] public AnimDragonController AnimDragonController { get; set; }

    public Vector2 GetPointFaceDragon() => pointFaceDragon.Position;

    public void SetActiveFalseDragon() => objectDragon.SetActive(false);

    public void SetPosInitDragon()
    {
        objectDragon.Position = pointStartDragon.Position;
        SetActiveFalseDragon();
    }

    public void StartAnimIntroDragon()
    {
        objectDragon.Position = pointDragon.Position;
        objectDragon.SetActive(true);
        AnimDragonController.AnimDragonFly();
    }

    public Task StartAnimBreath(CancellationToken cancel)
    {
        animFire.Owner.SetActive(true);
        animFire.Play("fire")!.Completed += _ => animFire.Owner.SetActive(false);
        animFire.ApplyNow();
        return AnimDragonController.AnimDragonBreathFire(cancel);
    }
}

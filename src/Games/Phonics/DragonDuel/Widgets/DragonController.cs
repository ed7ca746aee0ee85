using Pivran.Game.Helper;

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Where the dragon stands, how he takes an attack, and his breath.</summary>
public sealed class DragonController : Component
{
    [Scene] SceneObject ObjectDragon, ObjectFire, PointFaceDragon, PointDragon, PointStartDragon;
    [Scene] SkeletonGraphic animFire;
    [Scene] AnimationReference Fire;

    [Scene] public AnimDragonController AnimDragonController { get; set; }

    public Vector2 GetPointFaceDragon() => PointFaceDragon.Position;

    public void SetPosDragon() => ObjectDragon.Position = PointDragon.Position;

    public void SetPosInitDragon()
    {
        SetPosInitDragon1();
        SetActiveFalseDragon();
    }

    /// <summary>Leaves him as visible as he is.</summary>
    public void SetPosInitDragon1() => ObjectDragon.Position = PointStartDragon.Position;

    public void SetActiveFalseDragon() => ObjectDragon.SetActive(false);

    public void StartAnimIntroDragon()
    {
        SetPosDragon();
        ObjectDragon.SetActive(true);
        AnimDragonController.InitAnim();
        AnimDragonController.AnimDragonFly(AnimDragonController.AnimDragonIdle);
    }

    public Task StartAnimBreath(AudioClip sound, CancellationToken cancel)
    {
        ObjectFire.SetActive(true);
        if (animFire.Play(Fire) is { } blast)
        {
            PlayAudioHelper.PlayAudio(sound);
            blast.Completed += _ => ObjectFire.SetActive(false);
            animFire.ApplyNow();
        }
        else
        {
            DebugPivran.Log(() => "NOT FOND");
        }

        return AnimDragonController.AnimDragonBreathFire(cancel);
    }

    public void Def1() => AnimDragonController.AnimDragonDef1();

    public void Def2() => AnimDragonController.AnimDragonDef21(AnimDragonController.AnimDragonDef22);

    public void Def2End() => AnimDragonController.AnimDragonDef23(() => AnimDragonController.AnimDragondie());

    public void Def3() => AnimDragonController.AnimDragonDef31(AnimDragonController.AnimDragonDef32);

    public void Def3End() => AnimDragonController.AnimDragonDef33(AnimDragonController.AnimDragonIdle);

    protected override void OnStart() => ObjectFire.SetActive(false);
}

namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Where Zur stands. For an attack he is suddenly beside the dragon.</summary>
public sealed class ZurController : Component
{
    [Scene] SceneObject ObjectZur, ObjectVFX, pointStart, pointCurrent, pointFace, pointAttack1, pointAttack2, pointAttack3;
    [Scene] SkeletonGraphic vfx;
    [Scene] AnimationReference animVfx;

    [Scene] public AnimZurController AnimZurController { get; set; }

    public Vector2 GetPointFace() => pointFace.Position;

    public void SetPosStartZur()
    {
        ObjectZur.Position = pointStart.Position;
        ObjectZur.SetActive(true);
    }

    public void SetActiveFalseZur() => ObjectZur.SetActive(false);

    public void MoveZurToPointCurrent(float seconds)
    {
        SetPosStartZur();
        AnimZurController.AnimZurRun();
        ObjectZur.MoveTo(pointCurrent.Position, seconds).OnComplete(AnimZurController.AnimZurIdle);
    }

    public void MaxWrong() => AnimZurController.AnimZurWrong();

    public void Attack1() => AppearAt(pointAttack1, AnimZurController.AnimZurAttack1);

    public void Attack2() => AppearAt(pointAttack2, AnimZurController.AnimZurAttack2);

    public void Attack3() => AppearAt(pointAttack3, AnimZurController.AnimZurAttack3);

    /// <summary>The third attack as one of a series.</summary>
    public void Attack32() => Attack3();

    public void Attack3End() => AppearAt(pointCurrent, AnimZurController.AnimZurIdle);

    /// <summary>Back at his place he cheers, and then stands idle.</summary>
    public async Task Attack2End(CancellationToken cancel)
    {
        ObjectZur.Position = pointCurrent.Position;
        await AnimZurController.AnimZurHappy(cancel);
        AnimZurController.AnimZurIdle();
    }

    /// <summary>The puff of dust that he leaves behind.</summary>
    public void AnimVfx()
    {
        ObjectVFX.SetActive(true);
        vfx.Play(animVfx)!.Completed += _ => ObjectVFX.SetActive(false);
        vfx.ApplyNow();
    }

    protected override void OnStart() => ObjectVFX.SetActive(false);

    void AppearAt(SceneObject point, Action movement)
    {
        ObjectZur.Position = point.Position;
        AnimZurController.InitAnim();
        movement();
    }
}

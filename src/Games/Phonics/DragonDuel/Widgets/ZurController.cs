namespace Pivran.Game.DozurudaDerOvover;

/// <summary>Where Zur stands. For an attack he is suddenly beside the dragon.</summary>
public sealed class ZurController : Component
{
    [Scene] SceneObject objectZur, pointStart, pointCurrent, pointFace, pointAttack1, pointAttack2, pointAttack3;
    [Scene] SkeletonGraphic vfx;

    public AnimZurController AnimZurController => objectZur.Require<AnimZurController>();

    public Vector2 GetPointFace() => pointFace.Position;

    public void SetActiveFalseZur() => objectZur.SetActive(false);

    public void MoveZurToPointCurrent(float seconds)
    {
        objectZur.SetActive(true);
        AppearAt(pointStart, "run");
        objectZur.MoveTo(pointCurrent.Position, seconds).OnComplete(AnimZurController.AnimZurIdle);
    }

    public void Attack1() => AppearAt(pointAttack1, "attack1");

    public void Attack2() => AppearAt(pointAttack2, "attack2");

    public void Attack3() => AppearAt(pointAttack3, "attack3", mirrored: true);

    public void Attack3End() => AppearAt(pointCurrent, "idle");

    public Task Attack2End(CancellationToken cancel)
    {
        objectZur.Position = pointCurrent.Position;
        return AnimZurController.AnimZurHappy(cancel);
    }

    /// <summary>The puff of dust that he leaves behind.</summary>
    public void AnimVfx()
    {
        vfx.Owner.SetActive(true);
        vfx.Play("puff")!.Completed += _ => vfx.Owner.SetActive(false);
        vfx.ApplyNow();
    }

    void AppearAt(SceneObject point, string movement, bool mirrored = false)
    {
        objectZur.Position = point.Position;
        AnimZurController.StartAfresh(movement, mirrored);
    }
}

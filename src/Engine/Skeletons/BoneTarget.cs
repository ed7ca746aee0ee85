namespace Pivran.Engine;

/// <summary>Makes a bone follow this object: the bone stands where the object is, or points its tip at it.</summary>
public sealed class BoneTarget : Component
{
    [Scene] public SkeletonGraphic? Skeleton { get; set; }
    [Scene] public string Bone { get; set; } = "";
    [Scene] public bool Aim { get; set; }

    protected override void OnFrame() => Lead(Skeleton?.Owner.ToLocal(Owner.Position));

    protected override void OnDisable() => Lead(null);

    void Lead(Vector2? point)
    {
        if (Skeleton.IsMissing() || Skeleton.Data == null || Skeleton.Skeleton.FindBone(Bone) is not { } bone) return;
        if (Aim) bone.Aim = point;
        else bone.Pin = point;
    }
}

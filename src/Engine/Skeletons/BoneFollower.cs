namespace Pivran.Engine;

/// <summary>Keeps its object on a bone or slot: a card in a character's hand.</summary>
public sealed class BoneFollower : Component
{
    [Scene] public SkeletonGraphic? Skeleton { get; set; }
    [Scene] public string Bone { get; set; } = "";
    [Scene] public bool FollowRotation { get; set; } = true;
    [Scene] public bool FollowScale { get; set; }

    protected override void OnStart() => OnLateFrame();

    protected override void OnLateFrame()
    {
        if (Skeleton.IsMissing() || Skeleton.Data == null || Skeleton.Skeleton.FindBone(Bone) is not { } bone) return;
        Owner.Position = Skeleton.Owner.ToWorld(bone.Position);
        if (FollowRotation)
        {
            // On a mirrored character the lean is mirrored too, but the object does not turn upside down.
            var mirror = Skeleton.Owner.LocalToWorld.GetDeterminant() * Skeleton.Skeleton.ScaleX < 0 ? -1 : 1;
            Owner.WorldRotation = Skeleton.Owner.WorldRotation + mirror * bone.Rotation;
        }
        if (FollowScale) Owner.Scale = bone.Scale;
    }
}

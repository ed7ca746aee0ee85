namespace Pivran.Engine;

/// <summary>A bone as its skeleton defines it. Parents come before their children; the root's parent is -1.</summary>
public sealed record Joint(string Name, int Parent, Vector2 Pivot);

/// <summary>A bone against its parent: scaled and turned (degrees against the clock) about its pivot, then moved.</summary>
public readonly record struct JointPose(Vector2 Offset, float Turn, Vector2 Scale, float Alpha = 1)
{
    public Matrix3x2 ToMatrix(Vector2 pivot) => Matrix3x2.CreateScale(Scale, pivot)
        * Matrix3x2.CreateRotation(float.DegreesToRadians(Turn), pivot) * Matrix3x2.CreateTranslation(Offset);
}

/// <summary>A skeleton that is moved by hand, so that its poses can be recorded. Needs no world, and no main thread.</summary>
public sealed class Puppet(SkeletonData data)
{
    readonly Skeleton skeleton = new(data);

    public AnimationState State { get; } = new(data);

    public IReadOnlyList<Joint> Joints { get; } = data.Bones.ConvertAll(bone => new Joint(bone.Name, bone.Parent, bone.Pivot));

    /// <summary>The joints that carry a part, from back to front.</summary>
    public IReadOnlyList<int> DrawOrder => data.DrawOrder;

    /// <summary>A skeleton that moves a picture as a whole, with all the ready movements.</summary>
    public static SkeletonData SkeletonOf(Sprite picture)
    {
        var data = new SkeletonData(picture.Name) { PictureSize = picture.Size, Origin = picture.Size / 2 };
        data.Bones.AddRange([new("root", -1, Vector2.Zero), new("body", 0, data.Frame.PointAt(new(0.5f, 0)))]);
        data.DrawOrder.Add(1);
        data.DefaultSkin.SetAttachment("body", "body", new(picture, data.Frame));
        new AnimationReader(data).Use(SkeletonLine.Of(picture.Name, string.Join(' ', AnimationReader.ReadyMovements)));
        return data;
    }

    public void Advance(float seconds)
    {
        State.Step(seconds, speed: 1);
        State.Apply(skeleton);
        skeleton.PlaceBones(seconds);
    }

    /// <summary>With the swing of a bone that trails.</summary>
    public JointPose PoseOf(int joint) => skeleton.Bones[joint].Pose;

    /// <summary>From the set-up pose to the present one.</summary>
    public Matrix3x2 MatrixOf(int joint) => skeleton.Bones[joint].Matrix;

    /// <summary>None while the joint shows nothing.</summary>
    public Attachment? PartOf(int joint) =>
        skeleton.Bones[joint] is { Alpha: > 0 } bone ? skeleton.AttachmentOf(bone) : null;
}

namespace Pivran.Engine;

/// <summary>
/// Shows and moves a skeleton, with its origin on the object's pivot and one picture unit for each of the object's.
/// </summary>
public sealed class SkeletonGraphic : AnimatedGraphic
{
    /// <summary>Every round of a loop is reported, so a damaged speed would hang the frame.</summary>
    const float HighestSpeed = 1000;

    SkeletonData? data;
    Skeleton? skeleton;
    AnimationState? state;

    /// <summary>Setting other data builds skeleton and tracks anew.</summary>
    [Scene]
    public SkeletonData? Data
    {
        get => data;
        set
        {
            if (data == value) return;
            data = value;
            Drop();
        }
    }

    /// <summary>What plays on track 0 whenever the skeleton is built.</summary>
    [Scene] public string? Animation { get; set; }

    [Scene] public bool Loop { get; set; } = true;

    /// <summary>The skin that the skeleton is built with.</summary>
    [Scene] public string? Skin { get; set; }

    /// <summary>Stays from one animation to the next; 0 freezes.</summary>
    [Scene] public float TimeScale { get; set => field = Math.Min(value, HighestSpeed); } = 1;

    public Skeleton Skeleton => skeleton ?? Build().Skeleton;

    public AnimationState State => state ?? Build().State;

    /// <summary>The name of the animation on track 0.</summary>
    public string? CurrentAnimation => data == null ? null : State.GetCurrent(0)?.Animation.Name;

    public bool HasAnimation(string? name) => data?.HasAnimation(name) ?? false;

    /// <summary>An animation's length at normal speed; 0 for an unknown one.</summary>
    public float DurationOf(string? name) => data?.FindAnimation(name)?.Duration ?? 0;

    /// <summary>Sets an animation on track 0.</summary>
    public TrackEntry? Play(string? name, bool loop = false) => State.SetAnimation(0, name, loop);

    /// <summary>Queues an animation on track 0.</summary>
    public TrackEntry? Queue(string? name, bool loop = false) => State.AddAnimation(0, name, loop);

    /// <summary>Builds skeleton and tracks anew. Animations and handlers are dropped without a word.</summary>
    public void Reinitialize()
    {
        Drop();
        if (data != null) Build();
    }

    /// <summary>Takes the pose that the tracks ask for now, without letting time pass or reporting anything.</summary>
    public void ApplyNow() => Pose(0);

    public override void Advance(float seconds)
    {
        if (data == null) return;
        State.Step(seconds, TimeScale);
        Pose(seconds * TimeScale);
    }

    protected override void Draw(Painter painter)
    {
        if (data == null) return;
        // What was set since the skeletons' turn in this frame must not show in the pose before it.
        Pose(0);
        foreach (var index in data.DrawOrder)
        {
            var bone = Skeleton.Bones[index];
            if (bone.Alpha > 0 && Skeleton.AttachmentOf(bone) is { } part) DrawPart(painter, bone, part);
        }
    }

    static void DrawPart(Painter painter, Bone bone, Attachment part)
    {
        if (bone.Matrix.GetDeterminant() == 0) return;
        for (var copy = 0; copy < bone.Data.Ring; copy++)
        {
            painter.Push(copy == 0 || bone.Parent is not { } hub
                ? bone.Matrix
                : bone.Local * Matrix3x2.CreateRotation(MathF.Tau * copy / bone.Data.Ring, hub.Data.Pivot) * hub.Matrix);
            painter.DrawSprite(part.Sprite, part.Area, painter.Tint.WithAlpha(painter.Tint.A * bone.Alpha));
            painter.Pop();
        }
    }

    void Pose(float seconds)
    {
        if (data == null) return;
        State.Apply(Skeleton);
        Skeleton.PlaceBones(seconds);
    }

    void Drop()
    {
        state?.Abandon();
        skeleton = null;
        state = null;
    }

    (Skeleton Skeleton, AnimationState State) Build()
    {
        var source = data ?? throw new InvalidOperationException($"{this} has no skeleton data.");
        skeleton = new(source);
        state = new(source);
        if (Skin != null) skeleton.SetSkin(Skin);
        if (Animation != null) state.SetAnimation(0, Animation, Loop);
        Pose(0);
        return (skeleton, state);
    }
}

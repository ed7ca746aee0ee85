namespace Pivran.Engine;

/// <summary>A joint of one skeleton on the stage. Its places are in the units of that skeleton's object.</summary>
public sealed class Bone
{
    const float Stiffness = 170, Damping = 11, WidestSwing = 0.6f, LongestSpringStep = 1 / 60f;

    Vector2? trailingTip;
    Vector2 tipSpeed;

    internal Bone(BoneData data, Bone? parent)
    {
        Data = data;
        Parent = parent;
        Look = data.Look;
    }

    public string Name => Data.Name;

    public Vector2 Position => Vector2.Transform(Data.Pivot, Matrix);

    /// <summary>Degrees against the clock, its parents' turns included, as if the skeleton were not mirrored.</summary>
    public float Rotation =>
        float.RadiansToDegrees(MathF.Atan2(Matrix.M12, Matrix.GetDeterminant() < 0 ? -Matrix.M11 : Matrix.M11));

    public Vector2 Scale => new(float.Hypot(Matrix.M11, Matrix.M12), float.Hypot(Matrix.M21, Matrix.M22));

    public float Alpha { get; internal set; } = 1;

    /// <summary>The look that its slot shows; empty for none.</summary>
    public string Look { get; internal set; }

    /// <summary>While set, the bone stands here whatever the animation says.</summary>
    public Vector2? Pin { get; set; }

    /// <summary>While set, the bone turns its tip towards this point.</summary>
    public Vector2? Aim { get; set; }

    internal BoneData Data { get; }

    internal Bone? Parent { get; }

    /// <summary>From the set-up pose to where the parent's set-up pose has it now, and from there to the object.</summary>
    internal Matrix3x2 Local { get; set; }

    internal Matrix3x2 Matrix { get; set; }

    internal JointPose Pose { get; private set; }

    internal void Place(ReadOnlySpan<float> pose, float seconds)
    {
        var scale = pose[(int)Channel.Scale];
        var squash = Math.Max(pose[(int)Channel.Squash], 0.01f);
        var (wide, tall) = (scale * pose[(int)Channel.Wide] / MathF.Pow(squash, 0.75f), scale * pose[(int)Channel.Tall] * squash);
        Pose = new JointPose(new Vector2(pose[(int)Channel.X], pose[(int)Channel.Y]), pose[(int)Channel.Turn],
            new Vector2(wide, tall), Math.Clamp(pose[(int)Channel.Alpha], 0, 1));
        Local = Pose.ToMatrix(Data.Pivot);
        Matrix = Local * (Parent?.Matrix ?? Matrix3x2.Identity);
        Alpha = Pose.Alpha * (Parent?.Alpha ?? 1);

        if (Pin is { } pin)
            Matrix *= Matrix3x2.CreateTranslation(pin - Position);
        if (Aim is { } aim)
            TurnTowards(aim, MathF.PI);
        else if (Data.Swings)
            TurnTowards(Trail(seconds), WidestSwing);
    }

    /// <summary>Forgets the swing, so that a jump to another pose is not felt as a jolt.</summary>
    internal void Settle()
    {
        trailingTip = null;
        tipSpeed = Vector2.Zero;
    }

    Vector2 Tip => Vector2.Transform(Data.Tip ?? Data.Pivot + Vector2.UnitX, Matrix);

    /// <summary>Follow-through: a point that hangs on the tip by a spring.</summary>
    Vector2 Trail(float seconds)
    {
        var trailing = trailingTip ?? Tip;
        for (var left = Math.Min(seconds, 1); left > 0; left -= LongestSpringStep)
        {
            var step = Math.Min(left, LongestSpringStep);
            tipSpeed += ((Tip - trailing) * Stiffness - tipSpeed * Damping) * step;
            trailing += tipSpeed * step;
        }
        trailingTip = trailing;
        // Seen from further out, a long leap bends the bone instead of flipping it over.
        return trailing + (Tip - Position);
    }

    void TurnTowards(Vector2 point, float limit)
    {
        var (now, wanted) = (Tip - Position, point - Position);
        var angle = MathF.Atan2(now.X * wanted.Y - now.Y * wanted.X, Vector2.Dot(now, wanted));
        angle = Math.Clamp(angle, -limit, limit);
        Matrix *= Matrix3x2.CreateRotation(angle, Position);
        Pose = Pose with { Turn = Pose.Turn + float.RadiansToDegrees(angle) };
    }
}

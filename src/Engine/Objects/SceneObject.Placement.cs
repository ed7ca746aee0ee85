namespace Pivran.Engine;

// Where an object is. Local values are in the parent's units, y goes up, angles are degrees against the clock.
public sealed partial class SceneObject
{
    static readonly Vector2 Centre = new(0.5f);

    Vector2 anchorMin = Centre, anchorMax = Centre, pivot = Centre, anchoredPosition, sizeDelta, scale = Vector2.One;
    float rotation, yaw;
    Matrix3x2 localToWorld;
    bool matrixIsStale = true;

    /// <summary>The lower left anchor, as a share of the parent's rectangle.</summary>
    public Vector2 AnchorMin { get => anchorMin; set => Resize(ref anchorMin, value); }

    public Vector2 AnchorMax { get => anchorMax; set => Resize(ref anchorMax, value); }

    /// <summary>The point that the object is placed by and turns around, as a share of its rectangle.</summary>
    public Vector2 Pivot { get => pivot; set => Resize(ref pivot, value); }

    /// <summary>The size beyond what the anchors span.</summary>
    public Vector2 SizeDelta { get => sizeDelta; set => Resize(ref sizeDelta, value); }

    /// <summary>The pivot's place measured from the anchors.</summary>
    public Vector2 AnchoredPosition { get => anchoredPosition; set => Move(ref anchoredPosition, value); }

    public Vector2 Scale { get => scale; set => Move(ref scale, value); }

    public float Rotation { get => rotation; set => Move(ref rotation, value); }

    /// <summary>The turn about the vertical axis: 180 shows the object mirrored, 90 edge-on.</summary>
    public float Yaw { get => yaw; set => Move(ref yaw, value); }

    /// <summary>Among scene drawings of one order the smaller depth lies in front.</summary>
    public float Depth
    {
        get;
        set
        {
            if (field != value) World.NoteStructureChange();
            field = value;
        }
    }

    public float WorldDepth => Depth + (Parent?.WorldDepth ?? 0);

    /// <summary>The real size, whatever the anchors are.</summary>
    public Vector2 Size { get => sizeDelta + AnchorSpan; set => SizeDelta = value - AnchorSpan; }

    public float Width { get => Size.X; set => SizeDelta = sizeDelta with { X = value - AnchorSpan.X }; }

    public float Height { get => Size.Y; set => SizeDelta = sizeDelta with { Y = value - AnchorSpan.Y }; }

    /// <summary>The rectangle in the object's own space, whose origin is the pivot.</summary>
    public Rect Rect
    {
        get
        {
            var size = Size;
            return new Rect(-size * pivot, size);
        }
    }

    /// <summary>The lower left corner measured from the lower left anchor.</summary>
    public Vector2 OffsetMin { get => anchoredPosition - sizeDelta * pivot; set => SetOffsets(value, OffsetMax); }

    /// <summary>The upper right corner measured from the upper right anchor.</summary>
    public Vector2 OffsetMax { get => OffsetMin + sizeDelta; set => SetOffsets(OffsetMin, value); }

    /// <summary>The pivot's place measured from the parent's pivot.</summary>
    public Vector2 LocalPosition { get => AnchorPoint + anchoredPosition; set => AnchoredPosition = value - AnchorPoint; }

    /// <summary>The pivot's place in world units; one of them is 100 canvas units.</summary>
    public Vector2 Position
    {
        get => LocalToWorld.Translation;
        set
        {
            if (Parent is null) LocalPosition = value;
            else if (Parent.TryToLocal(value, out var local)) LocalPosition = local;
        }
    }

    /// <summary>Negative along an axis that is mirrored, by a scale or by a half turn about the vertical axis.</summary>
    public Vector2 WorldScale => scale * Facing * (Parent?.WorldScale ?? Vector2.One);

    public float WorldRotation
    {
        get => rotation * TurnSense + (Parent?.WorldRotation ?? 0);
        set => Rotation = (value - (Parent?.WorldRotation ?? 0)) * TurnSense;
    }

    public Matrix3x2 LocalToWorld
    {
        get
        {
            if (!matrixIsStale) return localToWorld;
            var local = Matrix3x2.CreateScale(scale);
            if (rotation != 0) local *= Matrix3x2.CreateRotation(float.DegreesToRadians(rotation));
            if (yaw != 0) local *= Matrix3x2.CreateScale(MathF.Cos(float.DegreesToRadians(yaw)), 1);
            local.Translation = LocalPosition;
            localToWorld = Parent is null ? local : local * Parent.LocalToWorld;
            matrixIsStale = false;
            return localToWorld;
        }
    }

    /// <summary>The upright box around the rectangle, in world units.</summary>
    public Rect WorldBounds => Rect.Transformed(LocalToWorld);

    Vector2 AnchorSpan => Parent is null || anchorMin == anchorMax ? Vector2.Zero : Parent.Size * (anchorMax - anchorMin);

    Vector2 AnchorPoint => Parent?.Rect.PointAt(anchorMin + (anchorMax - anchorMin) * pivot) ?? Vector2.Zero;

    Vector2 Facing => new(MathF.Cos(float.DegreesToRadians(yaw)) < 0 ? -1 : 1, 1);

    /// <summary>-1 where a mirroring makes a growing rotation turn the object with the clock.</summary>
    int TurnSense
    {
        get
        {
            var outer = Parent?.WorldScale ?? Vector2.One;
            return Facing.X * outer.X * outer.Y < 0 ? -1 : 1;
        }
    }

    (Vector2 Position, Vector2 Scale, float Rotation, Vector2 Size) WorldPlacement
    {
        get => (Position, WorldScale, WorldRotation, Size);
        set
        {
            var outer = Parent?.WorldScale ?? Vector2.One;
            if (outer.X != 0 && outer.Y != 0) Scale = value.Scale / outer * Facing;
            Size = value.Size;
            WorldRotation = value.Rotation;
            Position = value.Position;
        }
    }

    /// <summary>Makes the object cover its parent.</summary>
    public void Stretch()
    {
        (AnchorMin, AnchorMax) = (Vector2.Zero, Vector2.One);
        SetOffsets(Vector2.Zero, Vector2.Zero);
    }

    public Vector2 ToWorld(Vector2 localPoint) => Vector2.Transform(localPoint, LocalToWorld);

    public Vector2 DirectionToWorld(Vector2 localDirection) => Vector2.TransformNormal(localDirection, LocalToWorld);

    /// <summary>The origin where the object is squeezed to nothing.</summary>
    public Vector2 ToLocal(Vector2 worldPoint) => TryToLocal(worldPoint, out var local) ? local : Vector2.Zero;

    /// <summary>Fails where the object is squeezed to nothing.</summary>
    public bool TryToLocal(Vector2 worldPoint, out Vector2 localPoint)
    {
        var invertible = Matrix3x2.Invert(LocalToWorld, out var inverse);
        localPoint = invertible ? Vector2.Transform(worldPoint, inverse) : Vector2.Zero;
        return invertible;
    }

    /// <summary>Bottom left, top left, top right, bottom right.</summary>
    public Vector2[] WorldCorners()
    {
        var rect = Rect;
        return [ToWorld(rect.Min), ToWorld(new(rect.Left, rect.Top)), ToWorld(rect.Max), ToWorld(new(rect.Right, rect.Bottom))];
    }

    internal void TakePlacementOf(SceneObject other)
    {
        anchorMin = other.anchorMin;
        anchorMax = other.anchorMax;
        pivot = other.pivot;
        sizeDelta = other.sizeDelta;
        anchoredPosition = other.anchoredPosition;
        scale = other.scale;
        Depth = other.Depth;
        rotation = other.rotation;
        yaw = other.yaw;
        NoteMoved();
    }

    void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + sizeDelta * pivot;
    }

    void Move<T>(ref T stored, T value) where T : IEquatable<T>
    {
        if (stored.Equals(value)) return;
        stored = value;
        NoteMoved();
    }

    void Resize(ref Vector2 stored, Vector2 value)
    {
        if (stored == value) return;
        stored = value;
        NoteResized();
        Parent?.NoteChildrenChanged();
    }

    void NoteMoved()
    {
        if (matrixIsStale) return;
        matrixIsStale = true;
        foreach (var child in children) child.NoteMoved();
    }

    void NoteResized()
    {
        NoteMoved();
        for (var i = 0; i < components.Count; i++) components[i].OnRectChanged();
        for (var i = 0; i < children.Count; i++)
            if (children[i].anchorMin != children[i].anchorMax) children[i].NoteResized();
    }
}

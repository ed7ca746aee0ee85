namespace Pivran.Engine;

/// <summary>Its number is the index into a <see cref="Vector2"/>.</summary>
public enum Axis { Horizontal, Vertical }

public static class AxisExtensions
{
    public static float Along(this Vector2 vector, Axis axis) => vector[(int)axis];

    public static Vector2 With(this Vector2 vector, Axis axis, float value) =>
        axis == Axis.Horizontal ? vector with { X = value } : vector with { Y = value };

    /// <summary>Sets the real size along one axis, whatever the anchors are.</summary>
    public static void SetSize(this SceneObject target, Axis axis, float size)
    {
        if (axis == Axis.Horizontal) target.Width = size;
        else target.Height = size;
    }
}

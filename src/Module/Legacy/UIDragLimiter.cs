namespace Pivran.Game.Helper;

public static class UIDragLimiter
{
    /// <summary>
    /// The bounds for an item's world position that keep it inside a container, as things lie now:
    /// highest y, highest x, lowest y, lowest x. Null when either is missing.
    /// </summary>
    public static float[]? CalculateWorldSpaceLimits(SceneObject? itemRectTransform, SceneObject? containerRectTransform)
    {
        if (itemRectTransform.IsMissing() || containerRectTransform.IsMissing())
        {
            DebugPivran.LogError(() => "UIDragLimiter: The item or the container rectangle is null.");
            return null;
        }

        var (item, container) = (itemRectTransform.WorldCorners(), containerRectTransform.WorldCorners());
        var (bottomLeft, topLeft, topRight) = (Limit(0), Limit(1), Limit(2));
        return [topLeft.Y, topRight.X, bottomLeft.Y, bottomLeft.X];

        Vector2 Limit(int corner) => container[corner] - (item[corner] - itemRectTransform.Position);
    }

    /// <summary>Whether a world position lies strictly inside such limits. Without limits every place does.</summary>
    public static bool Allows(float[]? limits, Vector2 position) => limits is not [var top, var right, var bottom, var left]
        || (position.Y > bottom && position.Y < top && position.X > left && position.X < right);
}

namespace Pivran.Game.Helper;

public static class OverlapAnalyzer
{
    /// <summary>How much of the first rectangle lies over the second, from 0 to 100. Both count as upright boxes.</summary>
    public static float CalculateOverlapPercentage(SceneObject? rectToCheck, SceneObject? referenceRect)
    {
        if (referenceRect.IsMissing() || rectToCheck.IsMissing())
        {
            DebugPivran.Log(() => "OverlapAnalyzer: An input rectangle is null.");
            return 0;
        }

        var box = Span(rectToCheck);
        var area = box.Width * box.Height;
        if (area <= 0) return 0;

        var common = box.Intersection(Span(referenceRect));
        return 100 * common.Width * common.Height / area;
    }

    /// <summary>
    /// From the bottom left to the top right corner; a mirrored rectangle has a negative side and so overlaps nothing.
    /// </summary>
    static Rect Span(SceneObject rectangle)
    {
        var corner = rectangle.ToWorld(rectangle.Rect.Min);
        return new Rect(corner, rectangle.ToWorld(rectangle.Rect.Max) - corner);
    }
}

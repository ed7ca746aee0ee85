namespace Pivran.Game.FireFighter;

/// <summary>The hose: a curve from the engine's reel to the fire fighter's flipper, drawn anew in every frame.</summary>
public sealed class PipeLineWaterCtrl : Component
{
    const int SegmentCount = 20;

    /// <summary>The curve's start, its two control points and its end.</summary>
    [Scene] SceneObject[] lstPos;

    [Scene] Line lineRenderer;

    protected override void OnLateFrame()
    {
        lineRenderer.Points.Clear();
        for (var i = 0; i <= SegmentCount; i++) lineRenderer.Points.Add(CalculateCubicBezierPoint((float)i / SegmentCount));
    }

    Vector2 CalculateCubicBezierPoint(float t)
    {
        var rest = 1 - t;
        return rest * rest * rest * lstPos[0].Position + 3 * rest * rest * t * lstPos[1].Position
            + 3 * rest * t * t * lstPos[2].Position + t * t * t * lstPos[3].Position;
    }
}

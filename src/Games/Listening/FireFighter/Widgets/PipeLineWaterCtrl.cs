namespace Pivran.Game.FireFighter;

/// <summary>The hose: a curve from the engine's reel to the firefighter's flipper, drawn anew in every frame.</summary>
public sealed class PipeLineWaterCtrl : Component
{
    /// <summary>The curve's start, its two control points and its end.</summary>
    [Scene] SceneObject[] lstPos;

    [Scene] Line lineRenderer;
    [Scene] int segmentCount = 20;

    protected override void OnLateFrame()
    {
        lineRenderer.Points.Clear();
        for (var i = 0; i <= segmentCount; i++)
        {
            lineRenderer.Points.Add(CalculateCubicBezierPoint(
                (float)i / segmentCount, lstPos[0].Position, lstPos[1].Position, lstPos[2].Position, lstPos[3].Position));
        }
    }

    static Vector2 CalculateCubicBezierPoint(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3)
    {
        var rest = 1 - t;
        return rest * rest * rest * p0 + 3 * rest * rest * t * p1 + 3 * rest * t * t * p2 + t * t * t * p3;
    }
}

using SkiaSharp;

namespace Pivran.Engine;

/// <summary>Four free corners with a colour each, such as a beam of light. The colours blend across the area.</summary>
public class Quad : Graphic
{
    readonly SKPoint[] points = new SKPoint[4];
    readonly SKColor[] colors = new SKColor[4];
    SKVertices? mesh;

    /// <summary>In local units, in their order around the edge.</summary>
    [Scene] public Vector2[] Corners { get; set; } = new Vector2[4];

    [Scene] public Color[] Colors { get; set; } = [Color.White, Color.White, Color.White, Color.White];

    protected override void Draw(Painter painter)
    {
        var changed = false;
        for (var i = 0; i < points.Length; i++)
        {
            var point = Corners[i].ToSkia();
            var color = Colors[i].ToSkia();
            changed |= point != points[i] || color != colors[i];
            (points[i], colors[i]) = (point, color);
        }

        if (changed || mesh is null)
        {
            mesh?.Dispose();
            mesh = SKVertices.CreateCopy(SKVertexMode.TriangleFan, points, colors);
        }

        painter.Canvas.DrawVertices(mesh, SKBlendMode.Modulate, painter.Brush(painter.Tint));
    }
}

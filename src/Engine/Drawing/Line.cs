namespace Pivran.Engine;

/// <summary>A round-ended line through world points: a rope, a pencil stroke. Its points may be rewritten every frame.</summary>
public sealed class Line : Graphic
{
    [Scene] public List<Vector2> Points { get; set; } = [];

    /// <summary>In world units.</summary>
    [Scene] public float Width { get; set; } = 0.1f;

    /// <summary>A border on both sides, beyond <see cref="Width"/>, in world units.</summary>
    [Scene] public float EdgeWidth { get; set; }

    [Scene] public Color EdgeColor { get; set; } = Color.White;

    protected override void Draw(Painter painter)
    {
        if (Points.Count == 0) return;
        painter.PushWorld();
        if (EdgeWidth > 0) Stroke(painter, Width + 2 * EdgeWidth, EdgeColor.WithAlpha(EdgeColor.A * painter.Tint.A));
        Stroke(painter, Width, painter.Tint);
        painter.Pop();
    }

    void Stroke(Painter painter, float width, Color color)
    {
        // Piece by piece, since a path would have to be made anew each frame; a layer keeps the overlaps from showing.
        var seeThrough = color.A < 1;
        if (seeThrough) painter.Canvas.SaveLayer(Around(width).ToSkia(), painter.Brush(Color.White.WithAlpha(color.A), null));
        var brush = painter.Brush(color.WithAlpha(1));
        for (var i = 0; i < Math.Max(1, Points.Count - 1); i++)
        {
            var (from, step) = (Points[i], Points[Math.Min(i + 1, Points.Count - 1)] - Points[i]);
            painter.Push(Matrix3x2.CreateRotation(MathF.Atan2(step.Y, step.X)) * Matrix3x2.CreateTranslation(from));
            painter.Canvas.DrawRoundRect(new Rect(0, 0, step.Length(), 0).Grown(width / 2).ToSkia(), width / 2, brush);
            painter.Pop();
        }

        if (seeThrough) painter.Canvas.Restore();
    }

    Rect Around(float margin)
    {
        var (min, max) = (Points[0], Points[0]);
        foreach (var point in Points) (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
        return Rect.Between(min, max).Grown(margin);
    }
}

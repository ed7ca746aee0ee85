using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A layer of its colour with a soft-edged hole, which moves and grows with another object.</summary>
public sealed class Spotlight : Graphic
{
    Kept<float, SKShader> edge;

    /// <summary>The hole is the oval inside this object's rectangle.</summary>
    [Scene] public SceneObject? Hole { get; set; }

    /// <summary>The share of the hole's radius over which it fades.</summary>
    [Scene] public float Softness { get; set; } = 0.3f;

    protected internal override Rect? Bounds => Owner.Rect;

    protected override void Draw(Painter painter)
    {
        if (Hole.IsMissing() || !Hole.ActiveInHierarchy || Hole.WorldBounds.Size is { X: < 1e-4f } or { Y: < 1e-4f })
        {
            painter.DrawRect(Owner.Rect, painter.Tint);
            return;
        }

        painter.Canvas.ClipRect(Owner.Rect.ToSkia());
        painter.PushWorld();
        painter.Push(Matrix3x2.CreateScale(Hole.Size / 2) * Matrix3x2.CreateTranslation(Hole.Rect.Center) * Hole.LocalToWorld);
        painter.Canvas.DrawPaint(painter.Brush(painter.Tint, edge.For(Math.Clamp(Softness, 0.01f, 1), Edge)));
        painter.Pop();
        painter.Pop();
    }

    static SKShader Edge(float softness) => SKShader.CreateRadialGradient(
        SKPoint.Empty, 1, [SKColors.White.WithAlpha(0), SKColors.White], [1 - softness, 1], SKShaderTileMode.Clamp);
}

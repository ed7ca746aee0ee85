using SkiaSharp;

namespace Pivran.Engine;

/// <summary>Lets the children fade out towards the edges of the object's rectangle.</summary>
public sealed class SoftMask : Clip
{
    static readonly SKShader Ramp =
        SKShader.CreateLinearGradient(new(0, 0), new(1, 0), [SKColors.White, SKColors.White.WithAlpha(0)],
            SKShaderTileMode.Clamp);

    /// <summary>How wide the fade is at the left and right (x), and at the bottom and top (y).</summary>
    [Scene] public Vector2 Softness { get; set; } = new(40);

    internal override void Begin(Painter painter)
    {
        base.Begin(painter);
        painter.Canvas.SaveLayer();
    }

    internal override void End(Painter painter)
    {
        var rect = Owner.Rect;
        Fade(painter, rect.Min, new(Softness.X, 0), new(0, rect.Height));
        Fade(painter, rect.Max, new(-Softness.X, 0), new(0, -rect.Height));
        Fade(painter, rect.Min, new(0, Softness.Y), new(rect.Width, 0));
        Fade(painter, rect.Max, new(0, -Softness.Y), new(-rect.Width, 0));
    }

    static void Fade(Painter painter, Vector2 corner, Vector2 inwards, Vector2 along)
    {
        if (inwards == Vector2.Zero) return;
        painter.Push(new Matrix3x2(inwards.X, inwards.Y, along.X, along.Y, corner.X, corner.Y));
        var eraser = painter.Brush(Color.White, Ramp);
        eraser.BlendMode = SKBlendMode.DstOut;

        // Beyond the edge too, so that no line of pixels is left standing there.
        painter.Canvas.DrawRect(new SKRect(-1, -1, 1, 2), eraser);
        painter.Pop();
    }
}

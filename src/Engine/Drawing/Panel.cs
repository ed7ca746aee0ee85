using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// A rounded card, button face or bar that needs no picture, and stands wherever code asks for an <see cref="Image"/>.
/// Shade and lip follow its colour, so it can be recoloured at run time. A sprite, if it has one, is cut to its shape.
/// </summary>
public sealed class Panel : Image
{
    static readonly Color Ink = Color.FromBytes(0x3B, 0x33, 0x58);

    readonly SKRoundRect shape = new();
    Kept<(Rect, Color, Color), SKShader> gradient, shine;

    /// <summary>At half the height or more the panel is a pill or a circle.</summary>
    [Scene] public float Radius { get; set; } = 32;

    /// <summary>What stays of a sprite that is too high for the panel: from 0, its lower part, to 1, its upper part.</summary>
    [Scene] public float CropAt { get; set; } = 0.5f;

    /// <summary>How much deeper the colour gets towards the bottom, from 0 to 1.</summary>
    [Scene] public float Shade { get; set; }

    /// <summary>A second colour at the bottom, in place of <see cref="Shade"/>.</summary>
    [Scene] public Color? BottomColor { get; set; }

    /// <summary>The strength of a highlight across the upper half, from 0 to 1.</summary>
    [Scene] public float Gloss { get; set; }

    /// <summary>The thickness of a darker edge along the bottom, which makes the panel look like a key.</summary>
    [Scene] public float Lip { get; set; }

    [Scene] public float RimWidth { get; set; }
    [Scene] public Color RimColor { get; set; } = Color.White;

    /// <summary>How far the soft shadow spreads; none at 0.</summary>
    [Scene] public float ShadowBlur { get; set; }

    [Scene] public Vector2 ShadowOffset { get; set; } = new(0, -10);
    [Scene] public Color ShadowColor { get; set; } = Ink.WithAlpha(0.3f);

    protected internal override Rect? Bounds =>
        Owner.Rect.Grown(ShadowBlur > 0 ? SoftShadow.Reach * ShadowBlur + ShadowOffset.Length() : 0);

    internal override bool IsSolid => Radius <= 0 && Shown is null && !IsPartlyFilled && BottomColor is not { A: < 1 };

    /// <summary>The area inside the rim and above the lip.</summary>
    internal SKRoundRect Face => Rounded(AboveLip(Owner.Rect).Grown(-RimWidth), Radius - RimWidth);

    protected override void Draw(Painter painter)
    {
        // A bar keeps its round end while it fills.
        var rect = FilledPart(Owner.Rect);
        if (rect.Width <= 0 || rect.Height <= 0) return;
        if (Fill is FillMode.Clockwise or FillMode.CounterClockwise && !ClipToFill(painter, rect)) return;

        var canvas = painter.Canvas;
        var tint = painter.Tint;
        var top = AboveLip(rect);
        var fade = Color.White.WithAlpha(tint.A);
        if (ShadowBlur > 0)
            SoftShadow.Draw(painter, rect with { Min = rect.Min + ShadowOffset }, Radius, ShadowBlur, ShadowColor * fade);
        if (Lip > 0) canvas.DrawRoundRect(Rounded(rect, Radius), painter.Brush(Deepened(LipBase, 0.5f) * fade));

        if (Shown is { } texture) DrawPicture(painter, texture, top);
        else if (Shade <= 0 && BottomColor is null) canvas.DrawRoundRect(Rounded(top, Radius), painter.Brush(tint));
        else canvas.DrawRoundRect(Rounded(top, Radius),
            painter.Brush(fade, gradient.For((top, Color.WithAlpha(1), Bottom), Gradient)));

        if (Gloss > 0) DrawGloss(painter, top.Grown(-RimWidth), fade.WithAlpha(tint.A * Gloss));
        if (RimWidth <= 0) return;
        var rim = painter.Brush(RimColor * fade);
        rim.IsStroke = true;
        rim.StrokeWidth = RimWidth;
        canvas.DrawRoundRect(Rounded(top.Grown(-RimWidth / 2), Radius - RimWidth / 2), rim);
    }

    Color Bottom => BottomColor ?? Deepened(Color.WithAlpha(1), Shade);

    Color LipBase => RimWidth > 0 ? RimColor : Bottom;

    /// <summary>Darker and richer, as a colour looks in shade; mixing in black would make it muddy.</summary>
    static Color Deepened(Color color, float share) => Color.Lerp(color, color * color * new Color(0.66f, 0.6f, 0.72f), share);

    static SKShader Gradient((Rect Rect, Color Top, Color Bottom) of) => SKShader.CreateLinearGradient(
        new(0, of.Rect.Top), new(0, of.Rect.Bottom), [of.Top.ToSkia(), of.Bottom.ToSkia()], SKShaderTileMode.Clamp);

    Rect AboveLip(Rect rect) => new(rect.Left, rect.Bottom + Lip, rect.Width, rect.Height - Lip);

    SKRoundRect Rounded(Rect rect, float radius)
    {
        radius = MathF.Max(0, MathF.Min(radius, MathF.Min(rect.Width, rect.Height) / 2));
        shape.SetRect(rect.ToSkia(), radius, radius);
        return shape;
    }

    void DrawPicture(Painter painter, Texture texture, Rect rect)
    {
        // Keeping the aspect crops here: a card has no use for empty bands.
        var size = KeepAspect ? texture.Size * MathF.Max(rect.Width / texture.Width, rect.Height / texture.Height) : rect.Size;
        painter.Canvas.Save();
        painter.Canvas.ClipRoundRect(Rounded(rect.Grown(-RimWidth / 2), Radius - RimWidth / 2), antialias: true);
        painter.DrawTexture(texture, new Rect(rect.Min + (rect.Size - size) * new Vector2(0.5f, CropAt), size), painter.Tint);
        painter.Canvas.Restore();
    }

    void DrawGloss(Painter painter, Rect face, Color color)
    {
        var gap = MathF.Min(8, face.Height * 0.08f);
        var inner = face.Grown(-gap);
        var shader = shine.For((Rect.Between(inner.Center, inner.Max), Color.White, Color.White.WithAlpha(0)), Gradient);
        painter.Canvas.DrawRoundRect(Rounded(inner, Radius - RimWidth - gap), painter.Brush(color, shader));
    }
}

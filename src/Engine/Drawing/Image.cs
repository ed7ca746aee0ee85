using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A picture in the object's rectangle; without one, a plain area of its colour.</summary>
public class Image : Graphic
{
    Kept<(Rect, FillMode, float), SKPath> wedge;
    Kept<Raster, SKShader> pattern;

    [Scene] public Sprite? Sprite { get; set; }

    /// <summary>Shows a whole texture, by way of a sprite of its own.</summary>
    public Texture? Texture
    {
        get => Sprite?.Texture;
        set => Sprite = value is null ? null : value == Texture && !Sprite.IsMissing() ? Sprite : new Sprite(value);
    }

    /// <summary>Fits the picture into the rectangle instead of stretching it.</summary>
    [Scene] public bool KeepAspect { get; set; }

    [Scene] public FillMode Fill { get; set; }

    /// <summary>The share that is shown when <see cref="Fill"/> names a way of filling.</summary>
    [Scene] public float FillAmount { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    /// <summary>Nine-slice: the left, top, right and bottom edges, in pixels of the picture, that do not stretch.</summary>
    [Scene] public Vector4 Border { get; set; }

    /// <summary>Pixels of the picture for one unit in the nine-slice edges: 2 draws them half as thick.</summary>
    [Scene] public float Density { get; set; } = 1;

    /// <summary>How often the picture repeats across and up.</summary>
    [Scene] public Vector2 Tiling { get; set; } = Vector2.One;

    /// <summary>Scrolls the repeating picture; 1 is one whole picture, and a rising x moves it to the left.</summary>
    [Scene] public Vector2 Offset { get; set; }

    public float PreferredWidth => NativeSize.X;
    public float PreferredHeight => NativeSize.Y;

    protected internal override Rect? Bounds => Owner.Rect;

    // A derived image may draw anything, a hole too.
    internal override bool IsSolid =>
        GetType() == typeof(Image) && !IsPartlyFilled && (Shown is null || (Shown.IsOpaque && !KeepAspect));

    /// <summary>The texture to draw; a destroyed one counts as none.</summary>
    private protected Texture? Shown => Sprite.OrNull()?.Texture.OrNull();

    private protected bool IsPartlyFilled => Fill != FillMode.None && FillAmount < 1;

    /// <summary>The part of the rectangle that the picture takes.</summary>
    private protected Rect PictureRect
    {
        get
        {
            var rect = Owner.Rect;
            if (!KeepAspect || Shown is not { } texture) return rect;
            var size = texture.Size * MathF.Min(rect.Width / texture.Width, rect.Height / texture.Height);
            return new Rect(-size * Owner.Pivot, size);
        }
    }

    Vector2 NativeSize => Shown?.Size ?? Vector2.Zero;

    /// <summary>
    /// Gives the object the picture's size: a unit for each pixel on a canvas, 100 pixels to a world unit elsewhere.
    /// </summary>
    public void SetNativeSize()
    {
        if (Shown is null) return;
        var loose = Canvas is null && !Owner.IsTemplate;
        Owner.Size = loose ? NativeSize / Screen.UnitsPerWorldUnit : NativeSize;
    }

    protected override void Draw(Painter painter)
    {
        var rect = PictureRect;
        if (rect.Width <= 0 || rect.Height <= 0 || !ClipToFill(painter, rect)) return;

        if (Shown is not { } texture) painter.DrawRect(rect, painter.Tint);
        else if (Border != Vector4.Zero) DrawSliced(painter, texture, rect);
        else if (Tiling != Vector2.One || Offset != Vector2.Zero) DrawTiled(painter, texture, rect);
        else painter.DrawTexture(texture, rect, painter.Tint);
    }

    /// <summary>Keeps the drawing to the filled part; false if there is none.</summary>
    private protected bool ClipToFill(Painter painter, Rect rect)
    {
        if (!IsPartlyFilled) return true;
        if (FillAmount <= 0) return false;
        if (Fill is FillMode.Clockwise or FillMode.CounterClockwise)
            painter.Canvas.ClipPath(wedge.For((rect, Fill, FillAmount), Wedge), antialias: true);
        else
            painter.Canvas.ClipRect(FilledPart(rect).ToSkia());
        return true;
    }

    private protected Rect FilledPart(Rect rect) => Fill switch
    {
        FillMode.FromLeft => Rect.Between(rect.Min, rect.PointAt(new(FillAmount, 1))),
        FillMode.FromRight => Rect.Between(rect.PointAt(new(1 - FillAmount, 0)), rect.Max),
        FillMode.FromBottom => Rect.Between(rect.Min, rect.PointAt(new(1, FillAmount))),
        FillMode.FromTop => Rect.Between(rect.PointAt(new(0, 1 - FillAmount)), rect.Max),
        _ => rect,
    };

    static SKPath Wedge((Rect Rect, FillMode Fill, float Amount) of)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(of.Rect.Center.ToSkia());
        var around = new Rect(of.Rect.Center - of.Rect.Size, of.Rect.Size * 2);
        path.ArcTo(around.ToSkia(), 90, of.Amount * (of.Fill == FillMode.Clockwise ? -360 : 360), forceMoveTo: false);
        path.Close();
        return path.Detach();
    }

    void DrawSliced(Painter painter, Texture texture, Rect rect)
    {
        // Where the rectangle is too small for the edges, they shrink alike and round corners stay round.
        var edges = new Vector2(Border.X + Border.Z, Border.Y + Border.W);
        var unitsPerPixel = MathF.Min(1 / Density, MathF.Min(rect.Width / edges.X, rect.Height / edges.Y));
        if (painter.RasterOf(texture, texture.Size * unitsPerPixel, whole: true) is not { } raster) return;

        var fine = raster.Size / texture.Size;
        var (left, top) = ((int)(Border.X * fine.X), (int)(Border.Y * fine.Y));
        var right = Math.Max(left + 1, (int)(raster.Size.X - Border.Z * fine.X));
        var bottom = Math.Max(top + 1, (int)(raster.Size.Y - Border.W * fine.Y));
        var perPixel = new Vector2(unitsPerPixel) / fine;
        painter.Push(new Matrix3x2(perPixel.X, 0, 0, -perPixel.Y, rect.Left, rect.Top));
        painter.Canvas.DrawImageNinePatch(raster.Image, new SKRectI(left, top, right, bottom),
            SKRect.Create(rect.Width / perPixel.X, rect.Height / perPixel.Y), painter.Brush(painter.Tint, null));
        painter.Pop();
    }

    void DrawTiled(Painter painter, Texture texture, Rect rect)
    {
        var tile = rect.Size / Tiling;
        if (painter.RasterOf(texture, tile, whole: true) is not { } raster) return;

        var shader = pattern.For(raster, static raster =>
            raster.Image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, new SKSamplingOptions(SKFilterMode.Linear)));
        var shift = new Vector2(Offset.X % 1, Offset.Y % 1);
        var origin = rect.Min - shift * tile;
        var perPixel = tile / raster.Size;
        painter.Push(new Matrix3x2(perPixel.X, 0, 0, -perPixel.Y, origin.X, origin.Y));
        var upwards = raster.Size with { Y = -raster.Size.Y };
        painter.Canvas.DrawRect(Rect.Between(shift * upwards, (shift + Tiling) * upwards).ToSkia(),
            painter.Brush(painter.Tint, shader));
        painter.Pop();
    }
}

/// <summary>How an <see cref="Image"/> shows a share of itself. The two radial ways start at twelve o'clock.</summary>
public enum FillMode { None, FromLeft, FromRight, FromBottom, FromTop, Clockwise, CounterClockwise }

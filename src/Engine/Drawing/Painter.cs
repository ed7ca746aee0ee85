using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// What a <see cref="Graphic"/> draws with. Colours given to it are final: multiply them by <see cref="Tint"/>.
/// </summary>
public sealed class Painter
{
    const int MostFilters = 512, PaleSteps = 8;

    static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest), Smooth = new(SKFilterMode.Linear),
        Shrunk = new(SKFilterMode.Linear, SKMipmapMode.Linear);

    readonly SKPaint brush = new();
    readonly Stack<Matrix3x2> outer = new();
    readonly Dictionary<(uint Color, SKBlendMode Mode, int PaleStep), SKColorFilter> filters = [];
    Matrix3x2 worldToPixels, localToPixels;
    Color? silhouette;
    int paleStep;

    internal Painter() { }

    /// <summary>Set up for the object's local units, y up.</summary>
    public DrawingCanvas Canvas { get; } = new();

    /// <summary>The graphic's colour, faded by the groups above it.</summary>
    public Color Tint { get; private set; }

    /// <summary>Real pixels for one local unit, along each axis.</summary>
    public Vector2 PixelsPerUnit =>
        new(new Vector2(localToPixels.M11, localToPixels.M12).Length(),
            new Vector2(localToPixels.M21, localToPixels.M22).Length());

    /// <summary>Draws in an inner space until <see cref="Pop"/>; the matrix leads from there to the present one.</summary>
    public void Push(Matrix3x2 inner)
    {
        outer.Push(localToPixels);
        Use(inner * localToPixels);
    }

    /// <summary>Draws in world units until <see cref="Pop"/>.</summary>
    public void PushWorld()
    {
        outer.Push(localToPixels);
        Use(worldToPixels);
    }

    public void Pop() => Use(outer.Pop());

    /// <summary>The shared paint, smooth-edged and filling with a colour. Good until the painter is next used.</summary>
    public SKPaint Brush(Color color)
    {
        brush.Reset();
        brush.IsAntialias = true;
        brush.Color = (silhouette?.WithAlpha(silhouette.Value.A * color.A) ?? color).ToSkia();
        if (paleStep > 0) brush.ColorFilter = Filter(uint.MaxValue, SKBlendMode.Modulate);
        return brush;
    }

    /// <summary>The shared paint for something with colours of its own, a picture or a shader, multiplied by a colour.</summary>
    public SKPaint Brush(Color color, SKShader? shader)
    {
        var opaque = (uint)Brush(color).Color.WithAlpha(255);
        if (shader is not null) brush.Shader = shader;
        if (silhouette is not null) brush.ColorFilter = Filter(opaque, SKBlendMode.SrcIn);
        else if (opaque != uint.MaxValue) brush.ColorFilter = Filter(opaque, SKBlendMode.Modulate);
        return brush;
    }

    public void DrawRect(Rect rect, Color color)
    {
        Brush(color).IsAntialias = !localToPixels.IsUpright();
        Canvas.DrawRect(rect.ToSkia(), brush);
    }

    public void DrawSprite(Sprite sprite, Rect rect, Color color) => DrawTexture(sprite.Texture, rect, color);

    /// <summary>Stretches a whole picture over a rectangle.</summary>
    public void DrawTexture(Texture texture, Rect rect, Color color, SKBlendMode blend = SKBlendMode.SrcOver)
    {
        if (color.A <= 0 || RasterOf(texture, rect.Size) is not { } raster) return;
        var perPixel = rect.Size / raster.Size;
        Push(new Matrix3x2(perPixel.X, 0, 0, -perPixel.Y, rect.Left, rect.Top));
        if (texture is RenderTexture) SnapToPixels(raster.Size);
        var paint = Brush(color, null);
        paint.IsAntialias = raster.IsOpaque && !localToPixels.IsUpright();
        if (blend != SKBlendMode.SrcOver) paint.BlendMode = blend;
        Canvas.DrawImage(raster.Image, raster.Offset.ToSkia(), Sampling(), paint);
        Pop();
    }

    /// <summary>The pixels to draw a texture with at a size in local units.</summary>
    internal Raster? RasterOf(Texture texture, Vector2 size, bool whole = false)
    {
        // Never below a canvas's own scale: a picture that pops up from nothing is rasterised once, not at every step.
        var atRest = new Vector2(worldToPixels.M11 / Screen.UnitsPerWorldUnit);
        return texture.RasterFor(Vector2.Abs(size) * Vector2.Max(PixelsPerUnit, atRest), whole);
    }

    /// <summary>Shows a part of the world in an area of pixels, from now on.</summary>
    internal void Show(Rect view, SKRectI area)
    {
        var scale = new Vector2(area.Width, -area.Height) / view.Size;
        worldToPixels = new Matrix3x2(scale.X, 0, 0, scale.Y, area.Left - view.Left * scale.X, area.Top - view.Top * scale.Y);
    }

    internal Rect ToPixels(Rect world) => world.Transformed(worldToPixels);

    internal Rect ToWorld(SKRectI pixels) =>
        Matrix3x2.Invert(worldToPixels, out var toWorld)
            ? new Rect(pixels.Left, pixels.Top, pixels.Width, pixels.Height).Transformed(toWorld)
            : default;

    internal void MoveTo(SceneObject owner)
    {
        outer.Clear();
        silhouette = null;
        paleStep = 0;
        Use(owner.LocalToWorld * worldToPixels);
    }

    /// <summary>Draws a graphic, or only its shadow.</summary>
    internal void Draw(Graphic graphic, Color tint, Shadow? shadow = null, float paleness = 0)
    {
        var saved = Canvas.Save();
        try
        {
            MoveTo(graphic.Owner);
            Tint = tint;
            silhouette = shadow?.Color;
            paleStep = (int)MathF.Round(paleness * PaleSteps);
            if (shadow is not null) Push(Matrix3x2.CreateTranslation(shadow.Distance));
            graphic.Paint(this);
        }
        finally
        {
            Canvas.RestoreToCount(saved);
        }
    }

    /// <summary>
    /// A picture that is within a pixel of its own size is moved onto the grid: copying it is far cheaper than filtering it.
    /// </summary>
    void SnapToPixels(Vector2 size)
    {
        var stretch = Vector2.Abs(size * new Vector2(localToPixels.M11, localToPixels.M22) - size);
        if (localToPixels.IsUpright() && stretch is { X: < 1, Y: < 1 })
            Use(Matrix3x2.CreateTranslation(Vector2.Round(localToPixels.Translation)));
    }

    /// <summary>The cheapest sampling that looks right, while local units are the pixels of a picture.</summary>
    SKSamplingOptions Sampling()
    {
        var scale = PixelsPerUnit;
        var place = localToPixels.Translation;
        if (MathF.Max(scale.X, scale.Y) < 0.5f) return Shrunk;
        var onGrid = Vector2.Distance(scale, Vector2.One) < 1e-4f && Vector2.Distance(place, Vector2.Round(place)) < 0.05f;
        return onGrid && localToPixels.IsUpright() ? Exact : Smooth;
    }

    void Use(Matrix3x2 matrix)
    {
        localToPixels = matrix;
        Canvas.SetMatrix(matrix);
    }

    SKColorFilter Filter(uint color, SKBlendMode mode)
    {
        if (filters.TryGetValue((color, mode, paleStep), out var known)) return known;
        if (filters.Count >= MostFilters)
        {
            foreach (var filter in filters.Values) filter.Dispose();
            filters.Clear();
        }

        var blend = SKColorFilter.CreateBlendMode(color, mode);
        return filters[(color, mode, paleStep)] = paleStep == 0 ? blend : Paled(blend, (float)paleStep / PaleSteps);
    }

    /// <summary>Takes over a filter, and makes its result a little greyer and much lighter, as if seen through a thin curtain.</summary>
    static SKColorFilter Paled(SKColorFilter inner, float share)
    {
        float mist = 0.4f * share, greyness = 0.2f * share;
        var grey = greyness * (1 - mist) * new Vector3(0.3f, 0.59f, 0.11f);
        var own = (1 - greyness) * (1 - mist);
        using var wash = SKColorFilter.CreateColorMatrix(
        [
            grey.X + own, grey.Y, grey.Z, 0, 0.97f * mist,
            grey.X, grey.Y + own, grey.Z, 0, 0.96f * mist,
            grey.X, grey.Y, grey.Z + own, 0, mist,
            0, 0, 0, 1, 0,
        ]);
        using (inner) return SKColorFilter.CreateCompose(wash, inner);
    }
}

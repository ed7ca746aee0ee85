using System.Runtime.InteropServices;
using SkiaSharp;
using Svg;
using Svg.Skia;

namespace Pivran.Engine;

/// <summary>An SVG drawing. It is rasterised at the sizes at which it is shown, and forgets those that go unused.</summary>
sealed class VectorTexture : Texture
{
    const float LongestSide = 8192, MostPixels = 4096 * 4096;

    /// <summary>A raster looks sharp from half its size up to this much of it.</summary>
    const float Stretch = 1.05f;

    /// <summary>A picture that has just outgrown a raster will go on growing: the next one is made that much too large.</summary>
    const float Headroom = 1.3f;

    const int UnusedFrames = 600;

    /// <summary>Smaller ones take no time worth saving.</summary>
    const int LeastPixelsAhead = 200 * 200;

    static readonly HashSet<VectorTexture> rasterised = [];
    static long sweptAt;

    readonly SKPicture drawing;
    readonly List<Raster> rasters = [];

    /// <summary>Made by a worker, for the first drawing.</summary>
    Raster? ahead;

    bool opaque;

    static VectorTexture()
    {
        // Pictures arrive by download: they must not reach for files or addresses.
        SvgDocument.ResolveExternalImages = SvgDocument.ResolveExternalElements = ExternalType.None;
        SvgDocument.DisableDtdProcessing = true;
    }

    VectorTexture(SKPicture drawing, string name)
        : base((int)MathF.Ceiling(drawing.CullRect.Width), (int)MathF.Ceiling(drawing.CullRect.Height), name) =>
            this.drawing = drawing;

    internal override bool IsOpaque => opaque;

    public static bool IsXml(ReadOnlySpan<byte> bytes) => bytes.TrimStart("\uFEFF \t\r\n"u8).StartsWith((byte)'<');

    public static Texture Read(byte[] bytes, string name)
    {
        SvgLimits.Check(bytes);
        using var svg = new SKSvg();
        using var source = new MemoryStream(SvgOpacity.MoveIntoPaints(bytes));
        if (svg.Load(source) is not { CullRect: { Width: > 0, Height: > 0 } box } picture)
            throw new InvalidDataException("it is no SVG with a size.");
        CheckSize(box.Width, box.Height);

        // Recorded once more, so that the parsed document can go.
        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(box.Size)).DrawPicture(picture, -box.Left, -box.Top);
        return new VectorTexture(recorder.EndRecording(), name);
    }

    /// <summary>Only the part of the drawing that has paint on it, and where that lies in the whole, y down.</summary>
    public static Texture ReadTrimmed(byte[] bytes, string name, out Rect area, out Vector2 wholeSize)
    {
        const float ProbeSide = 400;

        var whole = (VectorTexture)Decode(bytes, name);
        wholeSize = whole.Size;
        var pixels = Vector2.Max(Vector2.One,
            Vector2.Round(whole.Size * MathF.Min(1, ProbeSide / Math.Max(whole.Width, whole.Height))));
        using var probe = whole.Rasterise((int)pixels.X, (int)pixels.Y, whole: false);
        var (from, to) = (probe.Offset / pixels, (probe.Offset + new Vector2(probe.Image.Width, probe.Image.Height)) / pixels);
        area = Rect.Between(Vector2.Round(from * whole.Size), Vector2.Round(to * whole.Size));

        using var recorder = new SKPictureRecorder();
        recorder.BeginRecording(SKRect.Create(area.Width, area.Height)).DrawPicture(whole.drawing, -area.Min.X, -area.Min.Y);
        whole.Destroy();
        return new VectorTexture(recorder.EndRecording(), name);
    }

    internal override void MakePixelsAhead()
    {
        var pixels = Limited(Size * Screen.PixelsPerUnit);
        if (pixels.X * pixels.Y < LeastPixelsAhead) return;

        // The drawing must not be destroyed meanwhile.
        lock (drawing)
        {
            if (IsDestroyed || ahead is not null || rasters.Count > 0) return;
            var made = Rasterise((int)pixels.X, (int)pixels.Y, whole: false);
            made.LastUse = Clock.Frame;
            ahead = made;
        }

        // So that they are forgotten too if nothing ever draws them.
        MainThread.Post(() => rasterised.Add(this));
    }

    internal override Raster? RasterFor(Vector2 pixels, bool whole)
    {
        if (IsDestroyed || !float.IsFinite(pixels.X * pixels.Y)) return null;
        SweepIfDue();
        pixels = Limited(pixels);

        Raster? best = null;
        var outgrown = false;
        foreach (var raster in rasters)
        {
            var ratio = pixels / raster.Size;
            var (least, most) = (MathF.Min(ratio.X, ratio.Y), MathF.Max(ratio.X, ratio.Y));
            outgrown |= most is > Stretch and < Headroom;
            if (least < 0.5f || most > Stretch || (whole && !raster.IsWhole)) continue;
            if (best is null || Vector2.Distance(raster.Size, pixels) < Vector2.Distance(best.Size, pixels)) best = raster;
        }

        best ??= TakeAhead(pixels, whole);
        if (best is null)
        {
            if (outgrown) pixels = Limited(pixels * Headroom);
            rasters.Add(best = Rasterise((int)pixels.X, (int)pixels.Y, whole));
            rasterised.Add(this);
        }

        best.LastUse = Clock.Frame;
        return best;
    }

    internal override void DrawInto(SKCanvas canvas, SKRect area)
    {
        var (scaleX, scaleY) = (area.Width / drawing.CullRect.Width, area.Height / drawing.CullRect.Height);
        canvas.DrawPicture(drawing, SKMatrix.CreateScaleTranslation(scaleX, scaleY, area.Left, area.Top));
    }

    private protected override T WithPixels<T>(Func<SKImage, T> use)
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        using var raster = Rasterise(Width, Height, whole: true);
        return use(raster.Image);
    }

    private protected override void Release()
    {
        Forget(usedBefore: long.MaxValue);
        lock (drawing)
        {
            ahead?.Dispose();
            ahead = null;
            drawing.Dispose();
        }
    }

    Raster? TakeAhead(Vector2 pixels, bool whole)
    {
        if (ahead is null) return null;
        lock (drawing)
        {
            var made = ahead;
            ahead = null;
            if (Vector2.Distance(made.Size, pixels) < 1 && (made.IsWhole || !whole))
            {
                rasters.Add(made);
                rasterised.Add(this);
                return made;
            }

            made.Dispose();
            return null;
        }
    }

    static Vector2 Limited(Vector2 pixels)
    {
        pixels = Vector2.Clamp(pixels, Vector2.One, new(LongestSide));
        return Vector2.Round(pixels * MathF.Min(1, MathF.Sqrt(MostPixels / (pixels.X * pixels.Y))));
    }

    static void SweepIfDue()
    {
        if (Clock.Frame - sweptAt < UnusedFrames / 4) return;
        sweptAt = Clock.Frame;
        rasterised.RemoveWhere(static texture => texture.Forget(usedBefore: Clock.Frame - UnusedFrames));
    }

    /// <summary>Drops old rasters, and tells whether none is left.</summary>
    bool Forget(long usedBefore)
    {
        if (ahead?.LastUse < usedBefore)
        {
            ahead.Dispose();
            ahead = null;
        }

        for (var i = rasters.Count - 1; i >= 0; i--)
        {
            if (rasters[i].LastUse >= usedBefore) continue;
            rasters[i].Dispose();
            rasters.RemoveAt(i);
        }

        return ahead is null && rasters.Count == 0;
    }

    Raster Rasterise(int width, int height, bool whole)
    {
        using var surface = NewSurface(width, height);
        DrawInto(surface.Canvas, SKRect.Create(width, height));
        using var pixels = surface.PeekPixels();
        opaque = pixels.ComputeIsOpaque();

        // What is known to be opaque is drawn without blending, and empty margins are not drawn at all.
        var used = whole || opaque ? pixels.Rect : UsedArea(pixels);
        using var part = pixels.ExtractSubset(used)!;
        using var marked = part.WithAlphaType(opaque ? SKAlphaType.Opaque : SKAlphaType.Premul);
        return new Raster(SKImage.FromPixelCopy(marked), new(width, height), new(used.Left, used.Top));
    }

    static SKRectI UsedArea(SKPixmap pixels)
    {
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var used = SKRectI.Empty;
        for (var y = 0; y < pixels.Height; y++)
        {
            var row = all.Slice(y * pixels.RowBytes / sizeof(uint), pixels.Width);
            if (row.IndexOfAnyExcept(0u) is not (>= 0 and var first)) continue;
            var line = new SKRectI(first, y, row.LastIndexOfAnyExcept(0u) + 1, y + 1);
            used = used.IsEmpty ? line : SKRectI.Union(used, line);
        }

        // A clear fringe keeps the edges of a turned picture smooth.
        used.Inflate(2, 2);
        return SKRectI.Intersect(used, pixels.Rect);
    }
}

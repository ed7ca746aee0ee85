using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A picture's content: pixels, or a vector drawing that becomes pixels at whatever size it is shown.</summary>
public abstract class Texture : EngineObject
{
    /// <summary>Without a graphics card, Skia draws nothing else as fast: pictures and the window's pixels are alike.</summary>
    internal const SKColorType PixelLayout = SKColorType.Bgra8888;

    private protected Texture(int width, int height, string name)
    {
        Width = width;
        Height = height;
        Name = name;
    }

    public string Name { get; set; }
    public int Width { get; }
    public int Height { get; }
    public Vector2 Size => new(Width, Height);

    /// <summary>Known to have no see-through pixel.</summary>
    internal virtual bool IsOpaque => false;

    internal SKRectI Area => new(0, 0, Width, Height);

    /// <summary>Reads SVG, PNG, JPEG or WebP, whichever the content is. Safe on any thread.</summary>
    /// <exception cref="InvalidDataException">The bytes are no picture, or a damaged one.</exception>
    public static Texture Decode(byte[] bytes, string name = "")
    {
        try
        {
            return VectorTexture.IsXml(bytes) ? VectorTexture.Read(bytes, name) : PixelTexture.Read(bytes, name);
        }
        catch (Exception failure)
        {
            throw new InvalidDataException($"The picture \"{name}\" cannot be read: {failure.Message}", failure);
        }
    }

    /// <summary>Takes over a Skia image, such as a frame of a video.</summary>
    public static Texture From(SKImage image, string name = "") => new PixelTexture(image, name);

    /// <summary>A copy in pixels, of the same size or another. Safe on any thread.</summary>
    public Texture Scaled(int width, int height)
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        using var surface = NewSurface(width, height);
        DrawInto(surface.Canvas, SKRect.Create(width, height));
        return new PixelTexture(surface.Snapshot(), Name);
    }

    /// <summary>Five times as fast as Skia does it by itself, for a file that is a sixth larger.</summary>
    public byte[] EncodePng() => WithPixels(image =>
    {
        using var pixels = image.PeekPixels()!;
        using var png = pixels.Encode(new SKPngEncoderOptions(SKPngEncoderFilterFlags.Paeth, zLibLevel: 1))!;
        return png.ToArray();
    });

    /// <summary>The colour of one pixel, counted from the bottom left.</summary>
    public Color GetPixel(int x, int y) => ReadPixels(new SKRectI(x, Height - 1 - y, x + 1, Height - y))[0];

    /// <summary>All pixels, row by row from the bottom left.</summary>
    public Color[] GetPixels() => ReadPixels(Area);

    /// <summary>Frees the pixels at once; whatever still shows the texture counts as having no picture.</summary>
    public void Destroy()
    {
        if (IsDestroyed) return;
        IsDestroyed = true;
        Release();
    }

    public override string ToString() => $"{Name} ({Width} x {Height})";

    /// <summary>Spares the main thread some work if the texture is first drawn at its own size. Safe on any thread.</summary>
    internal virtual void MakePixelsAhead() { }

    /// <summary>Pixels good for showing the texture that large; <paramref name="whole"/> keeps its empty margins.</summary>
    internal abstract Raster? RasterFor(Vector2 pixels, bool whole);

    /// <summary>Draws the texture in the best quality, y down.</summary>
    internal virtual void DrawInto(SKCanvas canvas, SKRect area) => canvas.DrawImage(
        RasterFor(Size, whole: true)!.Image, area, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));

    private protected abstract void Release();

    /// <summary>A few bytes can claim any size: the file is refused before memory is taken.</summary>
    private protected static void CheckSize(float width, float height)
    {
        if (width * height > 8192 * 8192) throw new InvalidDataException($"{width} x {height} pixels are too many.");
    }

    private protected static SKSurface NewSurface(int width, int height) =>
        SKSurface.Create(new SKImageInfo(width, height, PixelLayout, SKAlphaType.Premul))
        ?? throw new ArgumentException($"A picture cannot be {width} x {height} pixels.");

    private protected virtual T WithPixels<T>(Func<SKImage, T> use)
    {
        ObjectDisposedException.ThrowIf(IsDestroyed, this);
        return use(RasterFor(Size, whole: true)!.Image);
    }

    Color[] ReadPixels(SKRectI part) => WithPixels(image =>
    {
        if (!Area.Contains(part)) throw new ArgumentOutOfRangeException(nameof(part), $"The pixel lies outside {this}.");
        using var copy = new SKBitmap(new SKImageInfo(part.Width, part.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        image.ReadPixels(copy.Info, copy.GetPixels(), copy.RowBytes, part.Left, part.Top);
        var bytes = copy.GetPixelSpan();
        var colors = new Color[part.Width * part.Height];
        for (var i = 0; i < colors.Length; i++)
        {
            var at = (part.Height - 1 - i / part.Width) * copy.RowBytes + i % part.Width * 4;
            colors[i] = Color.FromBytes(bytes[at], bytes[at + 1], bytes[at + 2], bytes[at + 3]);
        }

        return colors;
    });
}

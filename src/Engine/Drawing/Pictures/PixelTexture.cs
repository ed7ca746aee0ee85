using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A texture of fixed pixels.</summary>
sealed class PixelTexture(SKImage image, string name) : Texture(image.Width, image.Height, name)
{
    readonly Raster raster = new(image);

    internal override bool IsOpaque => raster.IsOpaque;

    public static Texture Read(byte[] bytes, string name)
    {
        using var data = SKData.CreateCopy(bytes);
        using var codec = SKCodec.Create(data) ?? throw new InvalidDataException("it is neither SVG, PNG, JPEG nor WebP.");
        var (width, height) = (codec.Info.Width, codec.Info.Height);
        CheckSize(width, height);

        var alpha = codec.Info.IsOpaque ? SKAlphaType.Opaque : SKAlphaType.Premul;
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, PixelLayout, alpha));
        var result = codec.GetPixels(bitmap.Info, bitmap.GetPixels());
        if (result != SKCodecResult.Success) throw new InvalidDataException($"it is damaged ({result}).");
        bitmap.SetImmutable();
        return new PixelTexture(SKImage.FromBitmap(bitmap), name);
    }

    internal override Raster? RasterFor(Vector2 pixels, bool whole) => IsDestroyed ? null : raster;

    private protected override void Release() => raster.Dispose();
}

using SkiaSharp;

namespace Pivran.Engine;

/// <summary>A texture in pixels at one size. Its image may leave out empty margins, and then starts at the offset.</summary>
sealed class Raster(SKImage image, Vector2 size, Vector2 offset) : IDisposable, IEquatable<Raster>
{
    public Raster(SKImage image) : this(image, new(image.Width, image.Height), Vector2.Zero) { }

    public SKImage Image => image;
    public Vector2 Size => size;
    public Vector2 Offset => offset;
    public bool IsWhole { get; } = size == new Vector2(image.Width, image.Height);
    public bool IsOpaque { get; } = image.AlphaType == SKAlphaType.Opaque;

    /// <summary>The frame in which it was last drawn.</summary>
    public long LastUse { get; set; }

    public bool Equals(Raster? other) => this == other;

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() => base.GetHashCode();

    public void Dispose() => image.Dispose();
}

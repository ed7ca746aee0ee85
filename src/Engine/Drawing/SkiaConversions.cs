using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// The engine's values in Skia's terms. Coordinates stay as they are, so a rectangle's "top" is its lower edge.
/// </summary>
public static class SkiaConversions
{
    public static SKColor ToSkia(this Color color) => new(ToByte(color.R), ToByte(color.G), ToByte(color.B), ToByte(color.A));

    public static SKPoint ToSkia(this Vector2 point) => new(point.X, point.Y);

    public static SKRect ToSkia(this Rect rect) => new(rect.Left, rect.Bottom, rect.Right, rect.Top);

    public static SKMatrix ToSkia(this Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);

    /// <summary>Neither turned nor sheared: edges stay parallel to the screen's.</summary>
    internal static bool IsUpright(this Matrix3x2 matrix) => matrix.M12 == 0 && matrix.M21 == 0;

    static byte ToByte(float share) => (byte)(Math.Clamp(share, 0, 1) * 255 + 0.5f);
}

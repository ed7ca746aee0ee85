using SkiaSharp;

namespace Pivran.Engine;

/// <summary>Where the screen lies in a window of another shape: as large as fits, in the middle.</summary>
static class Letterbox
{
    public static SKRectI Area(Vector2 window)
    {
        var size = Vector2.Max(Vector2.One,
            Vector2.Round(Screen.Size * MathF.Min(window.X / Screen.Width, window.Y / Screen.Height)));
        return SKRectI.Create((int)(window.X - size.X) / 2, (int)(window.Y - size.Y) / 2, (int)size.X, (int)size.Y);
    }

    /// <summary>A point counted from the window's top left, in screen units. On the bars it lies outside the screen.</summary>
    public static Vector2 ToScreen(Vector2 point, Vector2 window)
    {
        var area = Area(window);
        return new Vector2((point.X - area.Left) / area.Width, (area.Bottom - point.Y) / area.Height) * Screen.Size;
    }
}

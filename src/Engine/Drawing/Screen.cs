namespace Pivran.Engine;

/// <summary>
/// The screen as code sees it, whatever the window's size: origin bottom left, y up, its middle at the world origin.
/// </summary>
public static class Screen
{
    public const float UnitsPerWorldUnit = 100;

    static readonly Vector2 Usual = new(1920, 1080);

    static Screen() => Runtime.OnReset(() =>
    {
        Size = Usual;
        PixelsPerUnit = 1;
    });

    /// <summary>Set it before start-up to reach the tablet layouts.</summary>
    public static Vector2 Size { get; set; } = Usual;

    /// <summary>The window's pixels for each unit of the screen, when it was last drawn.</summary>
    public static float PixelsPerUnit { get; internal set; } = 1;

    public static int Width => (int)Size.X;
    public static int Height => (int)Size.Y;

    /// <summary>What the screen shows, in world units.</summary>
    public static Rect WorldRect => new(ToWorld(Vector2.Zero), Size / UnitsPerWorldUnit);

    public static Vector2 ToWorld(Vector2 screenPoint, Camera? camera = null) =>
        camera.IsMissing() ? (screenPoint - Size / 2) / UnitsPerWorldUnit : camera.ScreenToWorld(screenPoint);

    public static Vector2 FromWorld(Vector2 worldPoint, Camera? camera = null) =>
        camera.IsMissing() ? worldPoint * UnitsPerWorldUnit + Size / 2 : camera.WorldToScreen(worldPoint);

    /// <summary>A screen point in an object's own space; fails where the object is squeezed to nothing.</summary>
    public static bool TryToLocal(SceneObject target, Vector2 screenPoint, out Vector2 localPoint, Camera? camera = null) =>
        target.TryToLocal(ToWorld(screenPoint, camera), out localPoint);

    /// <summary>Whether an object's rectangle lies under a screen point.</summary>
    public static bool Contains(SceneObject target, Vector2 screenPoint, Camera? camera = null) =>
        TryToLocal(target, screenPoint, out var local, camera) && target.Rect.Contains(local);

    /// <summary>Draws the screen anew into a picture, by default at a pixel for each unit. The caller destroys it.</summary>
    /// <param name="below">Leaves out canvases of this order and higher ones.</param>
    public static RenderTexture Capture(int? width = null, int below = int.MaxValue)
    {
        var pixels = width ?? Width;
        var picture = new RenderTexture(pixels, (int)MathF.Round(pixels * Size.Y / Size.X), "Screen");
        Camera.RenderTargets();
        picture.Render(WorldRect, Camera.ScreenBackground, below);
        return picture;
    }

    /// <summary>Draws a part of the screen into a picture, at a pixel for each unit. The caller destroys it.</summary>
    public static RenderTexture Capture(Rect area)
    {
        var picture = new RenderTexture((int)MathF.Round(area.Width), (int)MathF.Round(area.Height), "Screen");
        Camera.RenderTargets();
        picture.Render(Rect.Between(ToWorld(area.Min), ToWorld(area.Max)), Camera.ScreenBackground);
        return picture;
    }

    /// <summary>The part of the screen that an object's rectangle covers.</summary>
    public static Rect RectOf(SceneObject target) =>
        Rect.Between(FromWorld(target.WorldBounds.Min), FromWorld(target.WorldBounds.Max));
}

namespace Pivran.Engine;

/// <summary>How the window lies on the display. The size is the one that it has while it does not fill the screen.</summary>
public readonly record struct WindowShape(int Width, int Height, bool IsFullScreen)
{
    public static WindowShape Default { get; } = new(1280, 720, IsFullScreen: false);
}

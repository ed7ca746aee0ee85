namespace Pivran.Desktop;

/// <summary>Keeps the window's shape for the next start. The first one fills the screen.</summary>
static class KeptShape
{
    const string Width = "window_width", Height = "window_height", IsWindow = "window_is_small";

    public static WindowShape Read() => new(
        Preferences.GetInt(Width, WindowShape.Default.Width),
        Preferences.GetInt(Height, WindowShape.Default.Height),
        IsFullScreen: Preferences.GetInt(IsWindow) == 0);

    public static void Write(WindowShape shape)
    {
        Preferences.SetInt(Width, shape.Width);
        Preferences.SetInt(Height, shape.Height);
        Preferences.SetInt(IsWindow, shape.IsFullScreen ? 0 : 1);
    }
}

namespace Pivran.Testing;

public sealed partial class Stage
{
    /// <summary>Draws the screen as it is now into a PNG file.</summary>
    public void SavePicture(string path, int width = 1280)
    {
        var picture = Screen.Capture(width);
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path, picture.EncodePng());
        picture.Destroy();
    }

    /// <summary>Whether nearly all of the screen has the colour that lies behind the scene.</summary>
    public static bool IsScreenEmpty()
    {
        var picture = Screen.Capture(width: 32);
        var pixels = picture.GetPixels();
        picture.Destroy();
        return pixels.Count(color => color == Camera.ScreenBackground) > pixels.Length * 0.8;
    }

    /// <summary>The colour that is seen at a screen point, counted from the bottom left.</summary>
    public Color ColorAt(float x, float y)
    {
        var picture = Screen.Capture(Screen.Width / 2);
        var color = picture.GetPixel((int)(x / 2), (int)(y / 2));
        picture.Destroy();
        return color;
    }
}

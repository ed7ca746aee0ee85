using System.Runtime.InteropServices;

namespace Pivran.Testing;

/// <summary>A test that needs ffmpeg. Without it the test is reported as skipped.</summary>
public sealed class FilmFactAttribute : FactAttribute
{
    public FilmFactAttribute() => Skip = Film.ReasonToSkip;
}

/// <inheritdoc cref="FilmFactAttribute"/>
public sealed class FilmTheoryAttribute : TheoryAttribute
{
    public FilmTheoryAttribute() => Skip = Film.ReasonToSkip;
}

/// <summary>An MP4 file as a viewer gets it: small pictures and mono sound, decoded without a single error.</summary>
public sealed class Film(string path)
{
    const int Width = 32, Height = 18, FrameRate = 50, SoundRate = 16000;

    readonly byte[] pixels =
        Decode(path, "-an", "-vf", $"fps={FrameRate},scale={Width}:{Height}", "-pix_fmt", "rgb24", "-f", "rawvideo");

    readonly float[] sound =
        [.. MemoryMarshal.Cast<byte, float>(Decode(path, "-vn", "-ac", "1", "-ar", $"{SoundRate}", "-f", "f32le"))];

    public double PictureSeconds => (double)pixels.Length / (Width * Height * 3) / FrameRate;
    public double SoundSeconds => (double)sound.Length / SoundRate;

    internal static string? ReasonToSkip => Ffmpeg.Location is null ? "ffmpeg is not installed." : null;

    /// <param name="place">As shares of the picture, from its bottom left.</param>
    public Color ColorAt(double seconds, Vector2 place)
    {
        var row = (int)(seconds * FrameRate) * Height + (int)((1 - place.Y) * Height);
        var at = 3 * (row * Width + (int)(place.X * Width));
        return Color.FromBytes(pixels[at], pixels[at + 1], pixels[at + 2]);
    }

    /// <summary>The highest sample between two moments, from 0 to 1.</summary>
    public float Peak(double from, double to) => sound[(int)(from * SoundRate)..(int)(to * SoundRate)].Max(MathF.Abs);

    static byte[] Decode(string path, params string[] output)
    {
        using var decoder = Ffmpeg.Start(["-xerror", .. Ffmpeg.Mp4Input(path), .. output, "pipe:1"]);
        var bytes = new MemoryStream();
        decoder.Output.CopyTo(bytes);
        decoder.Finish();
        return bytes.ToArray();
    }
}

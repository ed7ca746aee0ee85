namespace Pivran.Testing;

/// <summary>
/// Makes films that tell where they are: H.264 with B-frames and a key frame every second, each picture with its number burnt
/// in as black and white blocks along the top, and AAC with a beep at the start of every second.
/// </summary>
public static class NumberedFilm
{
    public const int Rate = 30;

    const int Bits = 16;

    /// <param name="options">Further arguments for the output file.</param>
    public static string Make(string path, double seconds, int width = 160, params string[] options)
    {
        var height = width * 9 / 16;
        using var encoder = Ffmpeg.Start(
        [
            "-f", "rawvideo", "-pix_fmt", "gray", "-s", $"{Bits}x1", "-r", $"{Rate}", "-i", "pipe:0",
            "-f", "lavfi", "-i", $"testsrc2=s={width}x{height}:r={Rate}:d={seconds}",
            "-f", "lavfi", "-i", $"aevalsrc='lt(mod(t,1),0.1)*0.6*sin(2*PI*880*t)':d={seconds}",
            "-filter_complex", $"[0]scale={width}:{width / Bits}:flags=neighbor[number];[1][number]overlay",
            "-c:v", "libx264", "-preset", "ultrafast", "-bf", "2", "-g", $"{Rate}", "-pix_fmt", "yuv420p", "-c:a", "aac",
            "-movflags", "+faststart", .. options, "-f", "mp4", Ffmpeg.FileAddress(path),
        ]);
        for (var frame = 0; frame < (int)Math.Round(seconds * Rate); frame++)
            encoder.Input.Write([.. Enumerable.Range(0, Bits).Select(bit => (byte)((frame >> bit & 1) * 255))]);
        encoder.Finish();
        return path;
    }

    /// <summary>The number that is burnt into a picture of such a film.</summary>
    public static int NumberOn(Texture picture)
    {
        var block = picture.Width / Bits;
        return Enumerable.Range(0, Bits)
            .Sum(bit => picture.GetPixel(bit * block + block / 2, picture.Height - block / 2).G > 0.5f ? 1 << bit : 0);
    }
}

/// <summary>Finds the beeps of a <see cref="NumberedFilm"/> in what the mixer gives.</summary>
public sealed class BeepFinder
{
    long quietSamples = Mixer.Rate;

    /// <summary>How many seconds into this piece a beep begins, if one does.</summary>
    public double? Find(ReadOnlySpan<float> stereo)
    {
        double? start = null;
        for (var i = 0; i < stereo.Length; i += 2)
        {
            var isLoud = Math.Abs(stereo[i]) > 0.1f;
            if (isLoud && quietSamples > Mixer.Rate / 10) start = i / 2.0 / Mixer.Rate;
            quietSamples = isLoud ? 0 : quietSamples + 1;
        }

        return start;
    }
}

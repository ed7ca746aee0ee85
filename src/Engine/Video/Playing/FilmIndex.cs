using System.Text;

namespace Pivran.Engine;

/// <summary>A film file that was found to be whole, and the time of each of its pictures, counted from the first.</summary>
sealed class FilmIndex
{
    /// <summary>By so many seconds the packets of a whole file may fall short of its stated length.</summary>
    const double LengthTolerance = 0.5;

    /// <summary>More than the frames by which B-frames delay a picture.</summary>
    const int RunUpFrames = 4;

    readonly double[] times;

    /// <summary>ffmpeg's time of the first picture: not 0 in a fragmented file, nor in one without an edit list.</summary>
    readonly double origin;

    FilmIndex(string path, Mp4Header header, MediaTrack picture, List<Packet> packets)
    {
        var pictures = packets.Where(packet => packet.IsPicture).OrderBy(packet => packet.Start).ToList();
        if (pictures.Count == 0) throw new InvalidDataException("It has no pictures.");
        if (packets.Max(packet => packet.End) < header.Seconds - LengthTolerance)
            throw new InvalidDataException("It is shorter than it states.");

        Path = path;
        (Width, Height) = (picture.Width, picture.Height);
        HasSound = packets.Exists(packet => !packet.IsPicture);
        origin = pictures[0].Start;
        times = [.. pictures.Select(packet => packet.Start - origin)];
        Duration = Math.Max(header.Seconds, pictures[^1].End - origin);
        FrameRate = times[^1] > 0 ? (times.Length - 1) / times[^1] : 1 / Math.Max(Duration, 0.001);
    }

    public string Path { get; }
    public int Width { get; }
    public int Height { get; }
    public bool HasSound { get; }
    public double Duration { get; }
    public double FrameRate { get; }
    public int FrameCount => times.Length;

    /// <summary>Blocks until ffmpeg has listed the packets, which it does without decoding them.</summary>
    /// <exception cref="VideoException"/>
    public static FilmIndex Read(string path, CancellationToken cancel)
    {
        try
        {
            var header = Mp4Header.Read(path);
            var picture = header.Tracks.FirstOrDefault(track => track.MimeType.StartsWith("video/", StringComparison.Ordinal));
            if (picture is not { Width: > 0 and <= FfmpegFramework.LongestSide, Height: > 0 and <= FfmpegFramework.LongestSide })
                throw new InvalidDataException("It has no pictures of a size that can be shown.");
            return new(path, header, picture, ParsePackets(ListPackets(path, cancel)));
        }
        catch (Exception failure) when (failure is InvalidDataException or FormatException)
        {
            throw new VideoException(VideoError.Damaged, failure.Message);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or ArgumentException)
        {
            throw new VideoException(VideoError.NotFound, failure.Message);
        }
    }

    public double TimeOf(int frame) => times[frame];

    /// <summary>The frame that is on the screen at that time.</summary>
    public int FrameAt(double seconds)
    {
        var found = Array.BinarySearch(times, seconds + Clock.Tolerance);
        return Math.Max(0, found >= 0 ? found : ~found - 1);
    }

    /// <summary>The arguments that read the file from that time on.</summary>
    public string[] InputFrom(double seconds) =>
        origin + seconds > 0 ? ["-ss", $"{origin + seconds:0.000000}", .. Ffmpeg.Mp4Input(Path)] : Ffmpeg.Mp4Input(Path);

    /// <summary>
    /// The arguments that decode the pictures from that frame on. The cut lies half a frame early, out of reach of rounding.
    /// Reading begins earlier still: in a file without an edit list, a seek to just before a key frame lands on that key frame.
    /// </summary>
    public string[] PicturesFrom(int frame)
    {
        if (frame == 0) return Ffmpeg.Mp4Input(Path);
        var cut = (times[frame - 1] + times[frame]) / 2;
        var start = Math.Max(-origin, cut - RunUpFrames / FrameRate);
        return [.. InputFrom(start), "-vf", $"trim=start={cut - start:0.000000}"];
    }

    static string ListPackets(string path, CancellationToken cancel)
    {
        using var pipe = new DecoderPipe(
            [.. Ffmpeg.Mp4Input(path), "-map", "0:v:0", "-map", "0:a:0?", "-c", "copy", "-f", "framecrc"], cancel);
        var text = new StringBuilder();
        var buffer = new byte[16 * 1024];
        while (pipe.Read(buffer) is > 0 and var count) text.Append(Encoding.ASCII.GetString(buffer, 0, count));
        return text.ToString();
    }

    /// <summary>Reads "#tb 0: 1/15360" for each stream, then lines of stream, dts, pts, duration, size, sum and flags.</summary>
    static List<Packet> ParsePackets(string listing)
    {
        const int DiscardFlag = 4;
        Dictionary<string, double> tickSeconds = [];
        List<Packet> packets = [];
        foreach (var line in listing.Split('\n'))
        {
            var fields = line.Split([' ', ',', ':', '/', '\r'], StringSplitOptions.RemoveEmptyEntries);
            if (fields is ["#tb", var stream, var numerator, var denominator])
                tickSeconds[stream] = double.Parse(numerator) / double.Parse(denominator);
            if (fields.Length < 6 || !tickSeconds.TryGetValue(fields[0], out var tick)) continue;

            // What an edit list cuts away is decoded but never shown.
            if (fields is [_, _, _, _, _, _, ['F', '=', .. var flags], ..] && (Convert.ToInt32(flags, 16) & DiscardFlag) != 0)
                continue;
            var start = double.Parse(fields[2]) * tick;
            packets.Add(new(fields[0] == "0", start, start + double.Parse(fields[3]) * tick));
        }

        return packets;
    }

    readonly record struct Packet(bool IsPicture, double Start, double End);
}

using System.Text;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Pivran.Engine;

/// <summary>What an MP4 file says of itself. Reading it needs no decoder, and skips the pictures and the sound.</summary>
/// <param name="Seconds">0 where the file states no length, as a fragmented one may.</param>
public sealed record Mp4Header(double Seconds, IReadOnlyList<MediaTrack> Tracks)
{
    /// <exception cref="InvalidDataException">The file is no MP4 file, or not a whole one.</exception>
    public static Mp4Header Read(string path)
    {
        using var file = File.OpenRead(path);
        var movie = new Box(file, "", 0, file.Length).Find("moov");
        var tracks = movie.Children().Where(box => box.Name == "trak").Select(ReadTrack);
        return new(ReadSeconds(movie.Find("mvhd").Read(32)), [.. tracks]);
    }

    static double ReadSeconds(byte[] header)
    {
        var (ticksPerSecond, ticks) = header[0] == 1
            ? (ReadUInt32BigEndian(header.AsSpan(20)), ReadInt64BigEndian(header.AsSpan(24)))
            : (ReadUInt32BigEndian(header.AsSpan(12)), ReadInt32BigEndian(header.AsSpan(16)));

        // All bits set means "unknown".
        return ticksPerSecond == 0 ? 0 : Math.Max(0, (double)ticks / ticksPerSecond);
    }

    static MediaTrack ReadTrack(Box track, int index)
    {
        var media = track.Find("mdia");
        var kind = NameAt(media.Find("hdlr").Read(12), 8);
        if (kind != "vide") return new(index, kind == "soun" ? "audio/mp4" : "application/mp4", 0, 0);

        var description = media.Find("minf").Find("stbl").Find("stsd").Read(44);
        var type = NameAt(description, 12) switch
        {
            "avc1" or "avc3" => "video/avc",
            "hvc1" or "hev1" => "video/hevc",
            "mp4v" => "video/mp4v-es",
            var other => $"video/{other}",
        };
        return new(index, type, ReadUInt16BigEndian(description.AsSpan(40)), ReadUInt16BigEndian(description.AsSpan(42)));
    }

    static string NameAt(byte[] bytes, int offset) => Encoding.ASCII.GetString(bytes, offset, 4);

    /// <summary>An MP4 file is a tree of named boxes. The two offsets enclose the content.</summary>
    sealed record Box(Stream File, string Name, long Start, long End)
    {
        public Box Find(string name) =>
            Children().Find(box => box.Name == name) ?? throw new InvalidDataException($"It has no \"{name}\" box.");

        public List<Box> Children()
        {
            List<Box> children = [];
            for (var at = Start; End - at >= 8; at = children[^1].End)
            {
                var rest = this with { Start = at };
                var head = rest.Read(8);
                var (size, headSize) = ReadUInt32BigEndian(head) switch
                {
                    0 => (End - at, 8),
                    1 => (ReadInt64BigEndian(rest.Read(16).AsSpan(8)), 16),
                    var stated => (stated, 8),
                };
                if (size < headSize || size > End - at) throw new InvalidDataException("It is cut off, or no MP4 file.");
                children.Add(new(File, NameAt(head, 4), at + headSize, at + size));
            }

            return children;
        }

        public byte[] Read(int count)
        {
            if (End - Start < count) throw new InvalidDataException($"Its \"{Name}\" box is too short.");
            var bytes = new byte[count];
            File.Position = Start;
            File.ReadExactly(bytes);
            return bytes;
        }
    }
}

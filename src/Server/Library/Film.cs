using static System.Buffers.Binary.BinaryPrimitives;

namespace Pivran.Server;

static class Film
{
    /// <summary>The length that the header of an MP4 file states, or null for any other file.</summary>
    public static int? Seconds(ReadOnlySpan<byte> file)
    {
        var header = Box(Box(file, "moov"u8), "mvhd"u8);
        if (header.Length < 32)
            return null;

        var (ticksPerSecond, ticks) = header[0] == 1
            ? (ReadUInt32BigEndian(header[20..]), ReadUInt64BigEndian(header[24..]))
            : (ReadUInt32BigEndian(header[12..]), ReadUInt32BigEndian(header[16..]));
        return ticksPerSecond == 0 ? null : (int)Math.Round((double)ticks / ticksPerSecond);
    }

    static ReadOnlySpan<byte> Box(ReadOnlySpan<byte> boxes, ReadOnlySpan<byte> name)
    {
        while (boxes.Length >= 8 && ReadInt32BigEndian(boxes) is >= 8 and var size && size <= boxes.Length)
        {
            if (boxes[4..].StartsWith(name))
                return boxes[8..size];
            boxes = boxes[size..];
        }
        return [];
    }
}

using System.Buffers.Binary;
using System.Text;

namespace Pivran.Server;

/// <summary>The comments of an Ogg Vorbis file. They are its second packet; the decoder's tables follow.</summary>
static class OggComments
{
    // Places in the header of a page.
    const int SequenceNumber = 18, Checksum = 22, SegmentCount = 26, HeaderSize = 27;

    const int HeaderPackets = 3, FullSegment = 255;

    /// <summary>The same sound with these comments in place of all that it had.</summary>
    public static byte[] Replace(byte[] ogg, params string[] comments)
    {
        try
        {
            return Rewrite(ogg, comments);
        }
        catch (ArgumentOutOfRangeException)
        {
            throw new InvalidDataException("The file is cut short.");
        }
    }

    static byte[] Rewrite(byte[] ogg, string[] comments)
    {
        using var result = new MemoryStream();
        List<List<byte>> headers = [[]];
        var pages = 0;
        for (var at = 0; at < ogg.Length;)
        {
            var segments = ogg.AsSpan(at + HeaderSize, ogg.AsSpan(at, HeaderSize)[SegmentCount]).ToArray();
            var body = at + HeaderSize + segments.Length;
            var end = body + segments.Sum(size => size);
            if (headers.Count > HeaderPackets)
            {
                Write(ogg[at..end]);
            }
            else
            {
                foreach (var size in segments)
                {
                    headers[^1].AddRange(ogg.AsSpan(body, size));
                    body += size;
                    if (size < FullSegment)
                        headers.Add([]);
                }
                if (at == 0)
                    Write(ogg[..end]);
                else if (headers.Count > HeaderPackets)
                    Write(Page(ogg.AsSpan(0, HeaderSize), Packet(comments), [.. headers[2]]));
            }
            at = end;
        }
        return result.ToArray();

        void Write(byte[] page)
        {
            BinaryPrimitives.WriteInt32LittleEndian(page.AsSpan(SequenceNumber), pages++);
            BinaryPrimitives.WriteUInt32LittleEndian(page.AsSpan(Checksum), 0);
            BinaryPrimitives.WriteUInt32LittleEndian(page.AsSpan(Checksum), ChecksumOf(page));
            result.Write(page);
        }
    }

    static byte[] Packet(string[] comments)
    {
        using var packet = new MemoryStream();
        using var writer = new BinaryWriter(packet);
        writer.Write("\u0003vorbis"u8);
        writer.Write(0); // The encoder's name is empty.
        writer.Write(comments.Length);
        foreach (var text in comments.Select(Encoding.UTF8.GetBytes))
        {
            writer.Write(text.Length);
            writer.Write(text);
        }
        writer.Write((byte)1);
        return packet.ToArray();
    }

    static byte[] Page(ReadOnlySpan<byte> firstHeader, params byte[][] packets)
    {
        const int Flags = 5;
        byte[] segments = [.. packets.SelectMany(packet =>
            Enumerable.Repeat((byte)FullSegment, packet.Length / FullSegment).Append((byte)(packet.Length % FullSegment)))];
        byte[] header = [.. firstHeader];
        header[Flags] = 0;
        header[SegmentCount] = checked((byte)segments.Length);
        return [.. header, .. segments, .. packets.SelectMany(packet => packet)];
    }

    static uint ChecksumOf(byte[] page)
    {
        const uint Polynomial = 0x04C11DB7;
        var sum = 0u;
        foreach (var part in page)
        {
            sum ^= (uint)part << 24;
            for (var bit = 0; bit < 8; bit++)
                sum = sum << 1 ^ (sum >> 31) * Polynomial;
        }
        return sum;
    }
}

using System.IO.Compression;
using static System.Buffers.Binary.BinaryPrimitives;

namespace Pivran.Engine;

/// <summary>
/// Reads zip archives with the checks that the library leaves out. Damage is an <see cref="InvalidDataException"/>.
/// </summary>
public static class CheckedZip
{
    /// <summary>Of one entry, and of all that one archive unpacks: hundreds of times what a story needs.</summary>
    public const long MostBytes = 512L << 20;

    static readonly uint[] CrcOfByte = [.. Enumerable.Range(0, 256).Select(value => Enumerable.Range(0, 8)
        .Aggregate((uint)value, (crc, _) => (crc & 1) == 0 ? crc >> 1 : (crc >> 1) ^ 0xEDB88320))];

    public static ZipArchive Open(byte[] bytes)
    {
        var archive = new ZipArchive(new MemoryStream(bytes), ZipArchiveMode.Read);
        return NamesAgree(bytes, archive.Entries.Count) ? archive : throw new InvalidDataException("A file's name is damaged.");
    }

    /// <param name="isSound">A check of the content that takes the place of the archive's own checksum.</param>
    public static byte[] Read(ZipArchiveEntry entry, Func<byte[], bool>? isSound = null)
    {
        if (entry.Length > MostBytes)
            throw new InvalidDataException("It is too large to be an asset.");

        var bytes = new byte[entry.Length];
        using var stream = entry.Open();
        var isWhole = stream.ReadAtLeast(bytes, bytes.Length, throwOnEndOfStream: false) == bytes.Length;
        return isWhole && (isSound?.Invoke(bytes) ?? Crc(bytes) == entry.Crc32)
            ? bytes
            : throw new InvalidDataException("It is damaged: its checksum is wrong.");
    }

    /// <summary>
    /// Overwrites files of the same name; all are on the disk when it returns. Nothing is written of an archive that is damaged
    /// or has an entry that would leave the folder.
    /// </summary>
    public static void Extract(string zipPath, string folder)
    {
        using var archive = Open(File.ReadAllBytes(zipPath));
        var files = archive.Entries.Where(entry => !Path.EndsInDirectorySeparator(entry.FullName))
            .Select(entry => (Path: Files.Within(folder, entry.FullName), Entry: entry))
            .ToList();
        var room = MostBytes;
        if (files.Exists(file => (room -= file.Entry.Length) < 0))
            throw new InvalidDataException($"It would unpack to more than {MostBytes >> 20} MB.");

        // All are checked before the first is written. Kept from the first reading, they would fill the memory.
        files.ForEach(file => Read(file.Entry));
        files.ForEach(file => Files.Write(file.Path, Read(file.Entry)));
    }

    static uint Crc(byte[] bytes)
    {
        var crc = uint.MaxValue;
        foreach (var value in bytes)
            crc = CrcOfByte[(byte)(crc ^ value)] ^ (crc >> 8);
        return ~crc;
    }

    /// <summary>No checksum covers a name, but each is there twice: in the directory at the end, and before its data.</summary>
    static bool NamesAgree(ReadOnlySpan<byte> zip, int entries)
    {
        const uint MovedToZip64 = uint.MaxValue;
        try
        {
            var directory = ReadUInt32LittleEndian(zip[(zip.LastIndexOf("PK\u0005\u0006"u8) + 16)..]);
            if (directory == MovedToZip64)
                return true;

            for (var record = zip[(int)directory..]; entries > 0; entries--)
            {
                var name = record.Slice(46, ReadUInt16LittleEndian(record[28..]));
                var header = ReadUInt32LittleEndian(record[42..]);
                if (header != MovedToZip64 && !name.SequenceEqual(NameIn(zip[(int)header..])))
                    return false;

                var extraAndComment = ReadUInt16LittleEndian(record[30..]) + ReadUInt16LittleEndian(record[32..]);
                record = record[(46 + name.Length + extraAndComment)..];
            }

            return true;
        }
        catch (ArgumentOutOfRangeException)
        {
            return false;
        }

        static ReadOnlySpan<byte> NameIn(ReadOnlySpan<byte> header) => header.Slice(30, ReadUInt16LittleEndian(header[26..]));
    }
}

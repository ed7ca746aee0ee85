using System.Buffers.Binary;
using System.Security.Cryptography;

namespace Pivran.Server;

/// <summary>A short hash of content, to be put into a file name or used as a version.</summary>
readonly record struct Fingerprint(ulong Bits)
{
    public string Text => $"{Bits >> 24:x10}";

    /// <summary>To stand for the content among the inputs of other hashes.</summary>
    public byte[] Bytes => BitConverter.GetBytes(Bits);

    /// <summary>Always above 0.</summary>
    public int Number => (int)(Bits % int.MaxValue) + 1;

    public static Fingerprint Of(params IEnumerable<byte[]> parts)
    {
        using var hash = IncrementalHash.CreateHash(HashAlgorithmName.SHA256);
        foreach (var part in parts)
        {
            hash.AppendData(BitConverter.GetBytes(part.Length));
            hash.AppendData(part);
        }
        return new(BinaryPrimitives.ReadUInt64BigEndian(hash.GetHashAndReset()));
    }
}

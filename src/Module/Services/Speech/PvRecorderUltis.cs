using System.Buffers.Binary;
using Pivran.Config;
using Pivran.Context;

namespace PivranBase.Record;

public static class PvRecorderUltis
{
    const string Alphabet = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789";
    const int SuffixLength = 6;

    /// <summary>The scoring server's address, with a suffix that no other connection has.</summary>
    public static string NewSocketAddress() =>
        $"{EnvironmentConfig.WebSocketUrl}/{Uri.EscapeDataString(PivranStoryContext.DeviceID ?? "")}" +
        $"_{GenerateRandomString(SuffixLength)}";

    public static string GenerateRandomString(int length) =>
        string.Concat(Enumerable.Range(0, length).Select(_ => Alphabet[Chance.Range(0, Alphabet.Length)]));

    public static byte[] ToByteArray(float[] samples)
    {
        var bytes = new byte[samples.Length * sizeof(float)];
        for (var i = 0; i < samples.Length; i++)
            BinaryPrimitives.WriteSingleLittleEndian(bytes.AsSpan(i * sizeof(float)), samples[i]);
        return bytes;
    }
}

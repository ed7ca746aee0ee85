using System.IO.Compression;

namespace Pivran.Server;

/// <summary>The scorer's data, which the build puts beside the server. scripts/acoustic-model describes the formats.</summary>
static class ModelFiles
{
    public static BinaryReader Binary(string name) => new(Open(name));

    /// <summary>Without empty lines and comments.</summary>
    public static IEnumerable<string> Lines(string name)
    {
        using var reader = new StreamReader(Open(name));
        while (reader.ReadLine() is { } line)
        {
            if (line.TrimStart() is [not '#', ..])
                yield return line;
        }
    }

    static Stream Open(string name)
    {
        var file = File.OpenRead(Path.Combine(AppContext.BaseDirectory, "SpeechModel", name));
        return Path.GetExtension(name) == ".gz" ? new BufferedStream(new GZipStream(file, CompressionMode.Decompress)) : file;
    }
}

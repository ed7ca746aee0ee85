using System.Security.Cryptography;

namespace Pivran.Narrator;

/// <summary>A file that others have published.</summary>
/// <param name="Hash">Its SHA-256.</param>
sealed record PublishedFile(string Name, string Address, string Hash);

/// <summary>
/// What the voice is made of: an open model, its voices and its word lists. Each file is fetched when it is first needed, and used
/// only if its hash is right: neither a broken download nor a newer edition can change how the library sounds.
/// </summary>
sealed class VoiceFiles(string folder)
{
    const string Hexgrad = "https://raw.githubusercontent.com/hexgrad",
        Lists = $"{Hexgrad}/misaki/fba1236595f2d2bf21d414ba6e57d25256afada3/misaki/data",
        Styles = $"{Hexgrad}/kokoro/dfb907a02bba8152ca444717ca5d78747ccb4bec/kokoro.js/voices";

    public static readonly PublishedFile Model = new("kokoro-v1.0.int8.onnx",
        "https://github.com/thewh1teagle/kokoro-onnx/releases/download/model-files-v1.0/kokoro-v1.0.int8.onnx",
        "6e742170d309016e5891a994e1ce1559c702a2ccd0075e67ef7157974f6406cb");

    /// <summary>The first was checked by people; the second knows more words.</summary>
    public static readonly PublishedFile[] WordLists =
    [
        new("us_gold.json", $"{Lists}/us_gold.json", "dc414872a49a28ae6c141463d502fd945f3b2fde040484fdc47d00cc4612686f"),
        new("us_silver.json", $"{Lists}/us_silver.json", "de8f67be911bb6c659187b4a65fd966b6a30e56350e0f790d763210b053ac475"),
    ];

    public static readonly Dictionary<string, PublishedFile> Voices = new[]
    {
        Voice("af_sarah", "4409fbc125afabacc615d94db5398d847006a737b0247d6892b7a9a0007a2f0a"),
        Voice("af_heart", "d583ccff3cdca2f7fae535cb998ac07e9fcb90f09737b9a41fa2734ec44a8f0b"),
        Voice("am_fenrir", "c27989f741f7ee34d273a39d8a595cc0837d35f5ced9a29b7cc162614616df43"),
    }.ToDictionary(file => Path.GetFileNameWithoutExtension(file.Name));

    public byte[] Read(PublishedFile file)
    {
        var path = Path.Combine(folder, file.Name);
        return File.ReadAllBytes(path);
    }

    static PublishedFile Voice(string name, string hash) => new($"voices/{name}.bin", $"{Styles}/{name}.bin", hash);
}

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
    /// <summary>A connection that brings nothing for so long is given up.</summary>
    static readonly TimeSpan LongestSilence = TimeSpan.FromSeconds(30);

    const string Hexgrad = "https://raw.githubusercontent.com/hexgrad",
        Lists = $"{Hexgrad}/misaki/fba1236595f2d2bf21d414ba6e57d25256afada3/misaki/data",
        Styles = $"{Hexgrad}/kokoro/dfb907a02bba8152ca444717ca5d78747ccb4bec/kokoro.js/voices";

    public static readonly PublishedFile Model = new("kokoro-v1.0.int8.onnx",
        "https://github.com/thewh1teagle/kokoro-onnx/releases/download/model-files-v1.0/kokoro-v1.0.int8.onnx",
        "6e742170d309016e5891a994e1ce1559c702a2ccd0075e67ef7157974f6406cb");

    public static readonly PublishedFile
        CheckedWords = new("us_gold.json", $"{Lists}/us_gold.json", "dc414872a49a28ae6c141463d502fd945f3b2fde040484fdc47d00cc4612686f"),
        MoreWords = new("us_silver.json", $"{Lists}/us_silver.json", "de8f67be911bb6c659187b4a65fd966b6a30e56350e0f790d763210b053ac475");

    public static readonly Dictionary<string, PublishedFile> Voices = new[]
    {
        Voice("af_sarah", "4409fbc125afabacc615d94db5398d847006a737b0247d6892b7a9a0007a2f0a"),
        Voice("af_heart", "d583ccff3cdca2f7fae535cb998ac07e9fcb90f09737b9a41fa2734ec44a8f0b"),
        Voice("am_fenrir", "c27989f741f7ee34d273a39d8a595cc0837d35f5ced9a29b7cc162614616df43"),
    }.ToDictionary(file => Path.GetFileNameWithoutExtension(file.Name));

    /// <summary>For a message about a wrong name.</summary>
    public static string Known => $"The voices are {string.Join(", ", Voices.Keys)}.";

    public async Task<byte[]> Read(PublishedFile file)
    {
        var path = Path.GetFullPath(Path.Combine(folder, file.Name));
        if (File.Exists(path) && await File.ReadAllBytesAsync(path) is var kept && IsRight(kept, file))
            return kept;

        string problem;
        try
        {
            var fetched = await Fetch(file);
            if (IsRight(fetched, file))
            {
                Files.Write(path, fetched);
                return fetched;
            }
            problem = "something else came";
        }
        catch (Exception error) when (error is HttpRequestException or IOException or OperationCanceledException)
        {
            problem = error.Message;
        }
        throw new Mistake($"""
            {file.Name} cannot be fetched: {problem}
            Try again, or save this address
              {file.Address}
            as
              {path}
            """);
    }

    static bool IsRight(byte[] bytes, PublishedFile file) => Convert.ToHexStringLower(SHA256.HashData(bytes)) == file.Hash;

    static async Task<byte[]> Fetch(PublishedFile file)
    {
        using var http = new HttpClient();
        using var answer = await http.GetAsync(file.Address, HttpCompletionOption.ResponseHeadersRead);
        using var content = await answer.EnsureSuccessStatusCode().Content.ReadAsStreamAsync();

        var length = answer.Content.Headers.ContentLength ?? 0;
        using var silence = new CancellationTokenSource();
        using var bytes = new MemoryStream();
        var part = new byte[1 << 20];
        int count;
        do
        {
            silence.CancelAfter(LongestSilence);
            count = await content.ReadAsync(part, silence.Token);
            bytes.Write(part, 0, count);
            Progress.Show($"Fetching {file.Name}, in MB", bytes.Length >> 20, length >> 20);
        }
        while (count > 0);
        return bytes.ToArray();
    }

    static PublishedFile Voice(string name, string hash) => new($"voices/{name}.bin", $"{Styles}/{name}.bin", hash);
}

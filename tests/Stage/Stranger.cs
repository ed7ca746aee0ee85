namespace Pivran.Testing;

/// <summary>A man's voice for the microphone: twenty of the library's words and three sentences.</summary>
public static class Stranger
{
    public const int Rate = 16000;

    static readonly byte[] Ogg = File.ReadAllBytes(Path.Combine(TestServer.Repository, "tests/Stage/stranger.ogg"));
    static readonly (string Word, int Start, int End)[] Times = Recording.Of(Ogg).Words;
    static readonly float[] Samples = AudioClip.Decode(Ogg, "stranger").Samples;

    public static string[] Words { get; } = [.. Times.Select(time => time.Word).Where(text => !text.Contains(' '))];

    /// <summary>Each after 0.6 s of silence.</summary>
    public static AudioClip Says(params string[] texts) => new("stranger", [.. texts.SelectMany(text =>
    {
        var (_, start, end) = Times.Single(time => time.Word == text);
        return new float[Rate * 6 / 10].Concat(Samples[(start * Rate / 1000)..Math.Min(end * Rate / 1000, Samples.Length)]);
    })], Rate);
}

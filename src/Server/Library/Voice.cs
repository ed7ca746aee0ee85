namespace Pivran.Server;

/// <summary>A recording of the library, with its file.</summary>
public sealed record Voice : Recording
{
    Voice(string fileName, byte[] bytes) : base(Of(bytes)) => (FileName, Bytes) = (fileName, bytes);

    public string FileName { get; }
    public byte[] Bytes { get; }
    public OutputFile Output => OutputFile.Of(FileName, Bytes);

    public static Voice Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        try
        {
            return new(Path.GetFileName(path), bytes);
        }
        catch (Exception error) when (error is ArgumentException or InvalidDataException)
        {
            throw new SourceException(path, "This is no Ogg Vorbis sound.");
        }
    }

    /// <summary>The recording of a text of a story, named as scripts/voice names it.</summary>
    internal static Voice Of(string text, Outline line)
    {
        var path = Path.Combine(line.Folder, "voice", $"{Sources.Slug(text)}.ogg");
        return File.Exists(path) && Read(path) is var voice && voice.HasAsManyWordsAs(text)
            ? voice
            : throw new UnspokenException(line.Place, $"\"{text}\" has not been spoken yet: run scripts/voice library.");
    }
}

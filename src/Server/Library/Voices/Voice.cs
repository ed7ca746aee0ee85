namespace Pivran.Server;

/// <summary>A recording of the library, with its file.</summary>
public sealed record Voice : Recording
{
    Voice(string fileName, byte[] bytes, Recording recording) : base(recording)
    {
        FileName = fileName;
        Bytes = bytes;
    }

    public string FileName { get; init; }
    public byte[] Bytes { get; }
    public OutputFile Output => OutputFile.Of(FileName, Bytes);

    public static Voice Read(string path)
    {
        var bytes = File.ReadAllBytes(path);
        try
        {
            return new(Path.GetFileName(path), bytes, Of(bytes));
        }
        catch (Exception error) when (error is ArgumentException or InvalidDataException)
        {
            throw new SourceException(path, "This is no Ogg Vorbis sound.");
        }
    }

    /// <summary>Stands in for a recording that is yet to be made, so that the rest of its source can be checked.</summary>
    internal static Voice Missing(string path) => new(Path.GetFileName(path), [], new(0, []));
}

namespace Pivran.Engine;

public sealed record MediaTrack(int Index, string MimeType, int Width, int Height);

/// <param name="LargestFrame">For a MIME type; null when the codec handles no pictures of that type.</param>
public sealed record MediaCodec(string Name, IReadOnlyList<string> MimeTypes, Func<string, (int Width, int Height)?> LargestFrame)
{
    public bool IsEncoder { get; init; }

    public bool IsHardwareAccelerated { get; init; }
}

/// <summary>What a platform can tell of its decoders and of media files. Any member may throw.</summary>
public abstract class MediaFramework
{
    static MediaFramework() => Runtime.OnReset(() => Current = null);

    /// <summary>Null where the platform cannot be asked.</summary>
    public static MediaFramework? Current { get; set; }

    /// <summary>On Android its API level; 0 elsewhere.</summary>
    public virtual int ApiLevel => 0;

    public abstract IReadOnlyList<MediaCodec> ListCodecs();

    public abstract IReadOnlyList<MediaTrack> ReadTracks(string path);

    /// <summary>The name of a decoder for the track, whatever its frame rate; null when there is none.</summary>
    public abstract string? FindDecoder(MediaTrack track);
}

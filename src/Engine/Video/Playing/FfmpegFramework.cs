namespace Pivran.Engine;

/// <summary>What <see cref="VideoPlayer"/> can play, for those who choose between variants of a film.</summary>
public sealed class FfmpegFramework : MediaFramework
{
    internal const int LongestSide = 4096;

    static readonly MediaCodec Codec =
        new("ffmpeg", ["video/avc", "video/hevc", "video/mp4v-es"], _ => (LongestSide, LongestSide));

    public override IReadOnlyList<MediaCodec> ListCodecs() => Ffmpeg.Location is null ? [] : [Codec];

    public override IReadOnlyList<MediaTrack> ReadTracks(string path) => Mp4Header.Read(path).Tracks;

    public override string? FindDecoder(MediaTrack track) =>
        ListCodecs().FirstOrDefault(codec => codec.MimeTypes.Contains(track.MimeType))?.Name;
}

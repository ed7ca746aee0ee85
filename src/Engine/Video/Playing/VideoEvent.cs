namespace Pivran.Engine;

public enum VideoEvent
{
    /// <summary>Length, size and frame rate are known.</summary>
    Ready,
    FirstFrame,

    /// <summary>Time has begun to run, for the first time since the film was opened.</summary>
    Started,

    /// <summary>The decoder has fallen behind: picture and sound wait for it.</summary>
    Stalled,
    Unstalled,
    SubtitleChanged,

    /// <summary>The last picture has been shown for its whole time. A film that loops never finishes.</summary>
    Finished,

    /// <summary>The film cannot go on; <see cref="VideoPlayer.Error"/> says why.</summary>
    Error,
    Closing,
}

public enum VideoError
{
    None,

    /// <summary>ffmpeg is not installed.</summary>
    NoDecoder,

    /// <summary>There is no such file, here or on the server.</summary>
    NotFound,

    /// <summary>The server cannot be reached, refused, or broke off.</summary>
    Network,

    /// <summary>The fetched film cannot be written to the disk.</summary>
    Storage,

    /// <summary>The file is empty, cut, or no MP4 film.</summary>
    Damaged,

    /// <summary>The decoder died or stopped answering.</summary>
    DecoderFailed,
}

sealed class VideoException(VideoError error, string message) : Exception(message)
{
    public VideoError Error => error;
}

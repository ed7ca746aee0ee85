using System.Collections.Concurrent;
using System.Runtime.InteropServices;

namespace Pivran.Engine;

public enum VideoFormat { MP4, HEVC }

/// <summary>The size is in pixels, and even.</summary>
public sealed record FilmFormat(int Width, int Height, int FrameRate, VideoFormat Encoding);

/// <summary>
/// Turns raw pictures and mono sound into an MP4 file without ever making the caller wait. A child process has only one input
/// on every system, so picture and sound have an encoder each; joining their files at the end only copies them.
/// </summary>
sealed class FilmWriter : IDisposable
{
    /// <summary>When this many pictures wait for the encoder, new ones are left out and the last is shown for longer.</summary>
    const int MostWaitingPictures = 6;

    readonly FilmFormat format;
    readonly string path, pictureFile, soundFile;
    readonly BlockingCollection<Picture> pictures = [];
    readonly BlockingCollection<float[]> sounds = [];
    readonly ConcurrentBag<byte[]> spareBuffers = [];
    readonly CancellationTokenSource abandoned = new();
    readonly Task pictureEncoding, soundEncoding;

    public FilmWriter(string path, FilmFormat format)
    {
        this.path = path;
        this.format = format;
        pictureFile = $"{path}.picture";
        soundFile = $"{path}.sound";
        pictureEncoding = OnOwnThread(() => Encode(PictureArguments(), WritePictures));
        soundEncoding = OnOwnThread(() => Encode(SoundArguments(), WriteSounds));
    }

    /// <summary>Why an encoder has given up; null while both work.</summary>
    public Exception? Failure => (pictureEncoding.Exception ?? soundEncoding.Exception)?.InnerException;

    public bool HasRoomForPicture => pictures.Count < MostWaitingPictures;

    /// <summary>Room for one picture: RGBA, the top row first.</summary>
    public byte[] RentBuffer() => spareBuffers.TryTake(out var spare) ? spare : new byte[format.Width * format.Height * 4];

    /// <summary>The picture is shown from that frame until the next one comes. The writer takes the buffer back.</summary>
    public void AddPicture(byte[] pixels, int frame) => pictures.Add(new(pixels, frame, PendingWork.Begin()));

    public void AddSound(float[] samples) => sounds.Add(samples);

    /// <summary>Ends the film after that many frames. The file appears whole or not at all.</summary>
    public async Task Finish(int frames)
    {
        pictures.Add(new(Pixels: null, frames, Work: null));
        pictures.CompleteAdding();
        sounds.CompleteAdding();
        await Worker.Run(Join);
    }

    /// <summary>Stops the encoders, if they still run, and deletes what they left unfinished.</summary>
    public void Dispose()
    {
        abandoned.Cancel();
        foreach (var picture in pictures) picture.Work?.Dispose();
        try
        {
            foreach (var part in new[] { pictureFile, soundFile, Unfinished }) File.Delete(part);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"An unfinished film cannot be deleted: {failure.Message}");
        }
    }

    string Unfinished => $"{path}.unfinished";

    static Task OnOwnThread(Action work) =>
        Task.Factory.StartNew(work, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    string[] PictureArguments() =>
    [
        "-f", "rawvideo", "-pixel_format", "rgba", "-video_size", $"{format.Width}x{format.Height}",
        "-framerate", $"{format.FrameRate}", "-i", "pipe:0",
        "-vf", "scale=out_color_matrix=bt709:flags=fast_bilinear", "-pix_fmt", "yuv420p",
        "-colorspace", "bt709", "-color_primaries", "bt709", "-color_trc", "bt709",
        .. format.Encoding == VideoFormat.HEVC ? (string[])["-c:v", "libx265", "-tag:v", "hvc1"] : ["-c:v", "libx264"],
        "-preset", "ultrafast", "-crf", "24", "-g", $"{format.FrameRate}", "-threads", "2",
        "-f", "mp4", Ffmpeg.FileAddress(pictureFile),
    ];

    string[] SoundArguments() =>
    [
        "-f", "f32le", "-ar", $"{Mixer.Rate}", "-ac", "1", "-i", "pipe:0",
        "-c:a", "aac", "-b:a", "96k", "-f", "mp4", Ffmpeg.FileAddress(soundFile),
    ];

    void Encode(string[] arguments, Action<Stream>? feed)
    {
        abandoned.Token.ThrowIfCancellationRequested();
        using var encoder = Ffmpeg.Start(arguments);
        using var ending = abandoned.Token.Register(encoder.Dispose);
        try
        {
            feed?.Invoke(encoder.Input);
        }
        catch (IOException)
        {
            // The encoder's own words say more than "broken pipe".
            encoder.Finish();
            throw;
        }

        encoder.Finish();
    }

    void WritePictures(Stream encoder)
    {
        byte[]? shown = null;
        var written = 0;
        foreach (var next in pictures.GetConsumingEnumerable(abandoned.Token))
        {
            using var work = next.Work;

            // The first picture also stands for the frames before it.
            for (; written < next.Frame; written++)
                encoder.Write(shown ?? next.Pixels ?? throw new InvalidOperationException("Nothing was filmed."));
            if (shown is not null) spareBuffers.Add(shown);
            shown = next.Pixels;
        }
    }

    void WriteSounds(Stream encoder)
    {
        foreach (var samples in sounds.GetConsumingEnumerable(abandoned.Token))
            encoder.Write(MemoryMarshal.AsBytes(samples.AsSpan()));
    }

    void Join()
    {
        Task.WhenAll(pictureEncoding, soundEncoding).GetAwaiter().GetResult();
        Encode(
        [
            .. Ffmpeg.Mp4Input(pictureFile), .. Ffmpeg.Mp4Input(soundFile),
            "-c", "copy", "-movflags", "+faststart", "-f", "mp4", Ffmpeg.FileAddress(Unfinished),
        ], feed: null);
        Files.Move(Unfinished, path);
    }

    /// <param name="Pixels">Null marks the end of the film.</param>
    /// <param name="Work">Holds the clock of the tests, which would outrun the encoder.</param>
    sealed record Picture(byte[]? Pixels, int Frame, PendingWork? Work);
}

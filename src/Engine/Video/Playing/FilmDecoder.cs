using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using SkiaSharp;

namespace Pivran.Engine;

/// <summary>
/// Decodes a film from one time on, a little ahead of its playing: one ffmpeg and one thread for the pictures, and another pair
/// for the sound, so that neither can block the other. No member makes the main thread wait.
/// </summary>
sealed class FilmDecoder : IDisposable
{
    const int PicturesAhead = 6;
    const int SoundPieceBytes = 16 * 1024;

    readonly FilmIndex film;
    readonly BlockingCollection<SKImage> pictures = new(PicturesAhead);
    readonly CancellationTokenSource stop = new();
    volatile Exception? failure;

    public FilmDecoder(FilmIndex film, double from)
    {
        this.film = film;
        var first = NextFrame = film.FrameAt(from);
        Voice = new StreamedVoice(from);

        // Whoever starts a thread waits until it runs, which on a busy machine takes longer than a frame.
        Ended = Task.Run(() => Task.WhenAll(OnThread(() => ReadPictures(first)), OnThread(() => ReadSound(from))));
    }

    public StreamedVoice Voice { get; }

    /// <summary>The first frame that has not been taken yet.</summary>
    public int NextFrame { get; private set; }

    public Exception? Failure => failure;

    /// <summary>Both runs have let go of the file.</summary>
    public Task Ended { get; }

    /// <summary>Whether the next picture and the sound for that time are there, as far as the film has any.</summary>
    public bool IsAheadOf(double time) =>
        (NextFrame == film.FrameCount || (pictures.Count > 0 && film.FrameAt(time) < NextFrame)) && Voice.HasSoundFor(time);

    /// <summary>Takes the pictures that are due by that time and gives the last of them, or null if there is none.</summary>
    public SKImage? TakePicture(double time)
    {
        SKImage? latest = null;
        for (var due = film.FrameAt(time); NextFrame <= due && pictures.TryTake(out var picture); NextFrame++)
        {
            latest?.Dispose();
            latest = picture;
        }

        return latest;
    }

    public void Dispose()
    {
        Voice.Stop();

        // Ending a process takes a moment, which is spent on another thread.
        _ = stop.CancelAsync();
        Ended.ContinueWith(_ =>
        {
            while (pictures.TryTake(out var picture)) picture.Dispose();
        }, TaskScheduler.Default);
    }

    Task OnThread(Action read) => Task.Factory.StartNew(() =>
    {
        try
        {
            read();
        }
        catch (Exception error)
        {
            failure ??= error;
        }
    }, CancellationToken.None, TaskCreationOptions.LongRunning, TaskScheduler.Default);

    void ReadPictures(int first)
    {
        var format = new SKImageInfo(film.Width, film.Height, Texture.PixelLayout, SKAlphaType.Opaque);
        using var pipe = new DecoderPipe(
        [
            "-threads", "2", "-noautorotate", .. film.PicturesFrom(first), "-map", "0:v:0", "-vsync", "0",
            "-s", $"{film.Width}x{film.Height}", "-pix_fmt", "bgra", "-threads", "1", "-f", "rawvideo",
        ], stop.Token);
        for (var frame = first; frame < film.FrameCount; frame++)
        {
            using var pixels = SKData.Create(format.BytesSize);
            if (pipe.Read(pixels.Span) < format.BytesSize)
                throw new VideoException(VideoError.Damaged, $"It ends after {frame} of {film.FrameCount} pictures.");
            pictures.Add(SKImage.FromPixels(format, pixels), stop.Token);
        }
    }

    void ReadSound(double from)
    {
        if (film.HasSound)
        {
            // The filter fills in silence where the sound begins late or has gaps.
            using var pipe = new DecoderPipe(
            [
                .. film.InputFrom(from), "-map", "0:a:0", "-af", "aresample=async=1:min_hard_comp=0.02:first_pts=0",
                "-ar", $"{Mixer.Rate}", "-ac", "2", "-f", "f32le",
            ], stop.Token);
            var piece = new byte[SoundPieceBytes];
            while (pipe.Read(piece) is > 0 and var count) Voice.Write(MemoryMarshal.Cast<byte, float>(piece.AsSpan(0, count)));
        }

        Voice.Complete();
    }
}

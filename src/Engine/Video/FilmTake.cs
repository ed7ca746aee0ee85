using SkiaSharp;

namespace Pivran.Engine;

/// <summary>One running recording: it keeps the film's clock and gathers pictures and sound along it. Main thread only.</summary>
sealed class FilmTake : IDisposable
{
    const int MicrophoneBufferSeconds = 10;

    readonly FilmFormat format;
    readonly SKImageInfo pixelLayout;
    readonly AudioListener? listener;
    readonly AudioClip? microphone;
    readonly SoundTrack track = new();
    readonly SoundTrack.Source programSound, microphoneSound;

    /// <summary>Filled on the sound device's thread.</summary>
    readonly List<float> heard = [];

    SKSurface? scaled;
    double seconds, lastRealTime = Clock.RealTime;
    int microphonePosition, nextFrame;

    /// <param name="microphone">From <see cref="OpenMicrophone"/>. The take closes it.</param>
    public FilmTake(FilmWriter writer, FilmFormat format, AudioListener? listener, AudioClip? microphone)
    {
        Writer = writer;
        this.format = format;
        this.listener = listener;
        this.microphone = microphone;
        pixelLayout = new(format.Width, format.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        programSound = new(track);
        microphoneSound = new(track);
        listener?.Heard += Hear;
    }

    public FilmWriter Writer { get; }

    public bool WantsPicture => Frame >= nextFrame && Writer.HasRoomForPicture;

    int Frame => (int)(seconds * format.FrameRate);

    public static AudioClip? OpenMicrophone() => Microphone.Start(MicrophoneBufferSeconds, Mixer.Rate);

    /// <summary>Moves the film on to the present. While the program stands still, so does the film: nothing is kept.</summary>
    public void Advance()
    {
        var now = Clock.RealTime;
        var elapsed = now - lastRealTime;
        lastRealTime = now;
        var fromProgram = TakeHeard();
        var fromMicrophone = ReadMicrophone();
        if (Runtime.IsPaused || Clock.TimeScale == 0) return;

        seconds += elapsed;
        programSound.Add(fromProgram, seconds);
        microphoneSound.Add(fromMicrophone, seconds);
        Writer.AddSound(track.TakeSettled(seconds));
    }

    /// <summary>Reads the picture back from a surface on which it has been drawn already.</summary>
    public void CopyPicture(SKSurface drawn, SKRectI area)
    {
        if (area.Size == pixelLayout.Size)
        {
            Read(drawn, area.Location);
            return;
        }

        // Scaled where it lies, so that only the film's pixels leave the graphics card.
        scaled ??= drawn.Context is { } card
            ? SKSurface.Create(card, budgeted: false, pixelLayout)
            : SKSurface.Create(pixelLayout);
        // Without a card, pixels may have been written past the surface, whose own snapshot would then be an older picture.
        using var pixels = drawn.PeekPixels();
        using var part = pixels?.ExtractSubset(area);
        using (var picture = part is null ? drawn.Snapshot(area) : SKImage.FromPixels(part))
            scaled.Canvas.DrawImage(picture, pixelLayout.Rect, new SKSamplingOptions(SKFilterMode.Linear));
        Read(scaled, SKPointI.Empty);
    }

    /// <summary>Draws a part of the world for the film alone.</summary>
    public void DrawPicture(Rect view)
    {
        scaled ??= SKSurface.Create(pixelLayout);
        Camera.RenderTargets();
        Renderer.Draw(scaled.Canvas, pixelLayout.Rect, view, Camera.ScreenBackground);
        Read(scaled, SKPointI.Empty);
    }

    /// <summary>Hands the last of the sound to the writer, and says how many frames the film has.</summary>
    public int End()
    {
        Advance();
        var frames = Frame + 1;
        Writer.AddSound(track.TakeUntil(SoundTrack.SamplesIn((double)frames / format.FrameRate)));
        return frames;
    }

    /// <summary>Stops listening. The writer goes on.</summary>
    public void Dispose()
    {
        listener?.Heard -= Hear;
        if (microphone is not null) Microphone.Stop();
        scaled?.Dispose();
    }

    unsafe void Read(SKSurface surface, SKPointI corner)
    {
        var buffer = Writer.RentBuffer();
        fixed (byte* pixels = buffer)
            if (!surface.ReadPixels(pixelLayout, (nint)pixels, pixelLayout.RowBytes, corner.X, corner.Y)) return;

        Writer.AddPicture(buffer, Frame);
        nextFrame = Frame + 1;
    }

    void Hear(ReadOnlySpan<float> stereo)
    {
        lock (heard)
            for (var i = 0; i < stereo.Length; i += 2) heard.Add((stereo[i] + stereo[i + 1]) / 2);
    }

    float[] TakeHeard()
    {
        lock (heard)
        {
            var samples = heard.ToArray();
            heard.Clear();
            return samples;
        }
    }

    float[] ReadMicrophone()
    {
        if (microphone is null || !Microphone.IsRecording) return [];

        var position = Microphone.Position;
        var samples = new float[(position - microphonePosition + microphone.Frames) % microphone.Frames];
        microphone.Read(samples, microphonePosition);
        microphonePosition = position;
        return samples;
    }
}

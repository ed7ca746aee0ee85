namespace Pivran.Engine;

/// <summary>
/// Plays an MP4 film from a file or a server; a <see cref="VideoDisplay"/> shows it. Its time is real time, kept in step with
/// the sound device where there is one. Hiding it pauses it, and destroying it closes it.
/// </summary>
public sealed partial class VideoPlayer : Component, IVideoPlayback
{
    static readonly TimeSpan UsualSilenceLimit = TimeSpan.FromSeconds(15);

    Phase phase;
    CancellationTokenSource? opening;
    FilmDownload? download;
    FilmIndex? film;
    FilmDecoder? decoder;
    bool pausedWithApp;

    static VideoPlayer() => Runtime.OnReset(() => SilenceLimit = UsualSilenceLimit);

    /// <summary>Raised in the frame loop, but for <see cref="VideoEvent.Closing"/>. A listener may close or reopen.</summary>
    public event Action<VideoEvent>? Happened;

    enum Phase { Closed, Opening, Seeking, Running, Stalled, Stopped, Finished, Failed }

    /// <summary>How long a decoder may deliver nothing before it counts as hung.</summary>
    public static TimeSpan SilenceLimit { get; set; } = UsualSilenceLimit;

    [Scene] public bool Loop { get; set; }
    [Scene] public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;
    [Scene] public bool PauseOnAppPause { get; set; } = true;
    [Scene] public bool PlayOnAppResume { get; set; } = true;

    public bool HasControl => phase is not (Phase.Closed or Phase.Failed);

    /// <summary>Also while it waits for the server or the decoder.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>Until this is true, length, size and frame rate are 0.</summary>
    public bool IsReady => film is not null;

    /// <summary>The picture for <see cref="Time"/> has not come yet; the old one stays meanwhile.</summary>
    public bool IsSeeking => phase == Phase.Seeking;

    public bool IsStalled => phase == Phase.Stalled;
    public bool IsFinished => phase == Phase.Finished;
    public VideoError Error { get; private set; }

    /// <summary>Seconds since the first picture. At the end it is <see cref="Duration"/> exactly.</summary>
    public double Time { get; private set; }

    /// <summary>A film that is ready is all there, so this is also its seekable and its buffered range.</summary>
    public double Duration => film?.Duration ?? 0;

    /// <summary>How much of the file has come from the server, from 0 to 1.</summary>
    public float LoadProgress => IsReady ? 1 : download?.Progress ?? 0;

    public int Width => film?.Width ?? 0;
    public int Height => film?.Height ?? 0;
    public double FrameRate => film?.FrameRate ?? 0;
    public int FrameCount => film?.FrameCount ?? 0;

    /// <summary>The number of the frame in <see cref="Texture"/>, from 0.</summary>
    public int Frame { get; private set; }

    /// <summary>Playing pauses on this frame and never shows a later one. <see cref="Play"/> does nothing there.</summary>
    public int? PauseAtFrame { get; set; }

    /// <summary>The present picture. It is destroyed when the next one comes: keep a copy, never this.</summary>
    public Texture? Texture { get; private set; }

    /// <summary>Null while no film is open.</summary>
    public SubtitleTrack? Subtitles { get; private set; }

    /// <summary>Opens an http or https address, which is fetched whole first. It can never name a local file.</summary>
    public void OpenUrl(string address) => Open(async cancel =>
    {
        if (!HttpCall.TryParseUrl(address, out var url, out var problem)) throw new VideoException(VideoError.NotFound, problem);
        var fetched = download = new FilmDownload();
        await fetched.Fetch(url, cancel);
        return fetched.Path;
    });

    /// <summary>Opens a film that came in a bundle. The decoder reads a temporary copy.</summary>
    public void OpenClip(VideoClip clip) => Open(async _ =>
    {
        var copy = download = new FilmDownload();
        await copy.Write(clip.Bytes);
        return copy.Path;
    });

    public void OpenFile(string path) => Open(_ => Task.FromResult(path));

    /// <summary>May be called before the film is ready. A finished film begins again.</summary>
    public void Play()
    {
        if (IsAtPauseFrame) return;
        if (phase is Phase.Finished or Phase.Stopped) Seek(IsFinished ? 0 : Time);
        SetPlaying(HasControl);
    }

    public void Pause() => SetPlaying(false);

    /// <summary>Pauses and lets the decoder go. The film stays open, with its time and its picture.</summary>
    public void Stop()
    {
        Pause();
        if (decoder is not null) EndDecoding(Phase.Stopped);
    }

    /// <summary>Goes on playing, or stays paused, at the frame of that time. Before the film is ready it is remembered.</summary>
    public void Seek(double seconds)
    {
        if (!HasControl) return;
        Time = double.IsNaN(seconds) ? 0 : Math.Max(0, seconds);
        if (film is null) return;

        Time = Math.Min(Time, film.Duration);
        EndDecoding(Phase.Seeking);
        decoder = new FilmDecoder(film, Time);
        HoldTestClock(true);
    }

    /// <summary>Does nothing before the film is ready.</summary>
    public void SeekToFrame(int frame)
    {
        if (film is not null) Seek(film.TimeOf(Math.Clamp(frame, 0, film.FrameCount - 1)) + 0.01 / film.FrameRate);
    }

    /// <summary>A copy of the present picture, which the caller destroys; none while there is no picture.</summary>
    public Texture? CopyPicture() => Texture?.Scaled(Texture.Width, Texture.Height);

    public void Close()
    {
        if (phase == Phase.Closed) return;
        Release(Phase.Closed);
        Texture?.Destroy();
        Texture = null;
        film = null;
        Error = VideoError.None;
        Time = 0;
        Frame = 0;
        PauseAtFrame = null;
        hasStarted = false;
        Happened.Raise(VideoEvent.Closing);
    }

    protected override void OnPause(bool paused)
    {
        if (paused && PauseOnAppPause && IsPlaying)
        {
            Pause();
            pausedWithApp = true;
        }
        else if (!paused && PlayOnAppResume && pausedWithApp)
        {
            Play();
        }
    }

    protected override void OnDisable()
    {
        Pause();
        HoldTestClock(false);
    }

    protected override void OnDestroy() => Close();

    void Open(Func<CancellationToken, Task<string>> getFile)
    {
        Close();
        phase = Phase.Opening;
        Subtitles = new();
        opening = new();
        Load(getFile, opening.Token).Forget();
    }

    async Task Load(Func<CancellationToken, Task<string>> getFile, CancellationToken cancel)
    {
        try
        {
            // No event comes inside the call that opens.
            await Wait.Frame(cancel);
            if (Ffmpeg.Location is null) throw new VideoException(VideoError.NoDecoder, "ffmpeg is not installed.");
            var path = await getFile(cancel);
            film = await Worker.Run(() => FilmIndex.Read(path, cancel), cancel);
        }
        catch (Exception failure)
        {
            if (!cancel.IsCancellationRequested) Fail(failure);
            return;
        }

        Seek(Time);
        Happened.Raise(VideoEvent.Ready);
    }

    void Fail(Exception failure)
    {
        Log.Warning($"The film cannot be played: {failure.Message}");
        Release(Phase.Failed);
        Error = failure is VideoException known ? known.Error : VideoError.DecoderFailed;
        Happened.Raise(VideoEvent.Error);
    }

    void Release(Phase next)
    {
        _ = opening?.CancelAsync();
        opening = null;
        if (download is { } fetched)
            (decoder?.Ended ?? Task.CompletedTask).ContinueWith(_ => fetched.Delete(), TaskScheduler.Default);
        download = null;
        Subtitles = null;
        Pause();
        EndDecoding(next);
    }

    void EndDecoding(Phase next)
    {
        decoder?.Dispose();
        decoder = null;
        phase = next;
        HoldTestClock(false);
    }
}

using SkiaSharp;

namespace Pivran.Engine;

public enum FilmProblem
{
    /// <summary>ffmpeg is not installed.</summary>
    NoEncoder,

    NoMicrophone,

    /// <summary>The disk is full or read-only, or the encoder has failed.</summary>
    NotWritten,
}

/// <summary>
/// Films the screen with the program's sound and the microphone into a temporary MP4 file.
/// Hiding it throws an unfinished film away; destroying it, or the next recording, a finished one too.
/// </summary>
public sealed class ScreenRecorder : Component
{
    static readonly TimeSpan LongestFinish = TimeSpan.FromMinutes(2);

    static ScreenRecorder? instance;
    static bool windowDraws;

    FilmTake? take;
    FilmWriter? writer;
    Task<string?> finishing = Task.FromResult<string?>(null);
    string path = "";

    static ScreenRecorder() => Runtime.OnReset(() => windowDraws = false);

    /// <summary>A recording could not begin, has broken off, or could not be finished.</summary>
    public event Action<FilmProblem>? Failed;

    /// <summary>The one that was enabled last; null when the scene has none.</summary>
    public static ScreenRecorder? Instance => instance.OrNull();

    /// <summary>Left empty, it is the main camera.</summary>
    public Camera? Camera { get; set; }

    /// <summary>Whether what <see cref="AudioListener"/> hears goes into the film.</summary>
    public bool RecordAllAudio { get; set; }

    public AudioListener? AudioListener { get; set; }
    public bool RecordMicrophone { get; set; }
    public FilmFormat Format { get; set; } = new(1280, 720, FrameRate: 24, VideoFormat.MP4);
    public bool IsRecording => take is not null;

    /// <summary>The last film, once it has been written.</summary>
    public string? VideoOutputPath { get; private set; }

    static string Folder => Path.Combine(Folders.Temporary, "Films");

    /// <summary>What the window shows can be read back, which costs far less than drawing it again.</summary>
    bool FilmsTheWindow => windowDraws && (Camera.IsMissing() || Camera == Camera.Main);

    /// <summary>Removes what a killed program was filming: the child's voice is in it. Call it before anything films.</summary>
    public static void DeleteLeftFilms() => Files.Delete(Folder);

    /// <summary>Does nothing while it records.</summary>
    public void StartRecording()
    {
        if (IsRecording) return;

        Discard();
        VideoOutputPath = null;
        finishing = Task.FromResult<string?>(null);
        if (Ffmpeg.Location is null)
        {
            Fail(FilmProblem.NoEncoder, "ffmpeg is not installed.");
            return;
        }

        if (!TryEmptyFolder()) return;
        var microphone = RecordMicrophone ? FilmTake.OpenMicrophone() : null;
        if (RecordMicrophone && microphone is null)
        {
            Fail(FilmProblem.NoMicrophone, "There is no microphone.");
            return;
        }

        path = Path.Combine(Folder, $"{Clock.Now:yyyy-MM-dd HH.mm.ss}.mp4");
        writer = new(path, Format);
        take = new(writer, Format, RecordAllAudio ? AudioListener.OrNull() : null, microphone);
    }

    /// <summary>Ends the recording at once; the film takes a moment longer, see <see cref="GetVideoOutputPath"/>.</summary>
    public void StopRecording()
    {
        if (take is not { } ended) return;

        take = null;
        using (ended) finishing = Finish(ended.Writer, ended.End());
    }

    /// <summary>Ends when the last film has been written; with null when there is none.</summary>
    /// <exception cref="IOException">It could not be written.</exception>
    public Task<string?> GetVideoOutputPath() => finishing;

    /// <summary>The window calls this after drawing each frame.</summary>
    internal static void OnWindowDrawn(SKSurface surface, SKRectI area)
    {
        windowDraws = true;
        if (Instance is { FilmsTheWindow: true, take: { WantsPicture: true } running }) running.CopyPicture(surface, area);
    }

    protected override void OnEnable() => instance = this;

    protected override void OnDisable() => Discard();

    protected override void OnDestroy()
    {
        if (File.Exists(VideoOutputPath)) File.Delete(VideoOutputPath);
    }

    protected override void OnLateFrame()
    {
        if (take is null) return;
        if (take.Writer.Failure is { } failure)
        {
            Discard();
            Fail(FilmProblem.NotWritten, failure.Message);
            return;
        }

        take.Advance();
        if (take.WantsPicture && !FilmsTheWindow) take.DrawPicture(Camera.OrNull()?.View ?? Screen.WorldRect);
    }

    async Task<string?> Finish(FilmWriter film, int frames)
    {
        try
        {
            await film.Finish(frames).WaitAsync(LongestFinish);
            return film == writer ? VideoOutputPath = path : null;
        }
        catch (Exception failure)
        {
            // A film that was thrown away meanwhile has not failed.
            if (film != writer) return null;

            Fail(FilmProblem.NotWritten, failure.Message);
            throw new IOException($"The film could not be written: {failure.Message}", failure);
        }
        finally
        {
            film.Dispose();
        }
    }

    bool TryEmptyFolder()
    {
        try
        {
            Files.Delete(Folder);
            Directory.CreateDirectory(Folder);
            return true;
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            Fail(FilmProblem.NotWritten, failure.Message);
            return false;
        }
    }

    void Discard()
    {
        take?.Dispose();
        take = null;
        var unfinished = writer;
        writer = null;
        unfinished?.Dispose();
    }

    void Fail(FilmProblem problem, string reason)
    {
        Log.Warning($"No film can be made. {reason}");
        Failed.Raise(problem);
    }
}

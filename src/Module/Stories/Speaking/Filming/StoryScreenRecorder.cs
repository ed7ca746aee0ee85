namespace Pivran.Manager.Story.Shared;

/// <summary>Films the child's reading through the <see cref="ScreenRecorder"/>, and keeps the film in the gallery.</summary>
public sealed class StoryScreenRecorder : Component
{
    public const string Album = "PivranVideos";

    static readonly TaggedLog log = new("[StoryScreenRecorder]");

    const string NoRecorder = "the screen recorder instance is missing";

    public bool IsRecording => ScreenRecorder.Instance is { IsRecording: true };

    /// <summary>Copies the film into the gallery. The answer is the path that was given; null for an empty one.</summary>
    public static string? SaveVideoToPlatform(string? sourcePath, string? lessonId)
    {
        if (string.IsNullOrEmpty(sourcePath))
        {
            log.Info("SaveVideoToPlatform: sourcePath is null or empty");
            return null;
        }

        var extension = $"{ScreenRecorder.Instance?.Format.Encoding ?? VideoFormat.MP4}".ToLowerInvariant();
        var fileName = $"{Clock.UtcNow:yyyyMMdd_HHmmss}.{extension}";
        log.Info($"SaveVideoToPlatform: sourcePath={sourcePath}, lessonId={lessonId}, fileName={fileName}");
        log.Info("Saving video to gallery on mobile platform");
        Gallery.SaveVideo(sourcePath, Album);
        return sourcePath;
    }

    /// <summary>Offers the film for sharing.</summary>
    public static void OpenInFileBrowser(string? path)
    {
        if (string.IsNullOrEmpty(path))
        {
            log.Info("OpenInFileBrowser: path is null or empty");
            return;
        }

        log.Info($"Opening file browser for: {path}");
        Gallery.Share(path, Album);
    }

    public void Initialize(Camera mainCamera)
    {
        if (ScreenRecorder.Instance is not { } recorder)
            return;

        recorder.Camera = mainCamera;
        recorder.RecordAllAudio = true;
        recorder.AudioListener = SoundManager.Instance?.AudioListener;
    }

    public void StartRecording(bool includeMic)
    {
        if (ScreenRecorder.Instance is not { IsRecording: false } recorder)
        {
            log.Info($"Cannot start recording: {(IsRecording ? "Already recording" : NoRecorder)}");
            return;
        }

        recorder.RecordMicrophone = includeMic;
        log.Info($"Starting recording with microphone: {includeMic}");
        recorder.StartRecording();
    }

    /// <summary>Saves only a film that has been written already. Null when nothing was saved.</summary>
    public string? StopAndSave(string? lessonId)
    {
        if (Stop(nameof(StopAndSave), manner: "") is not { } recorder)
            return null;
        if (recorder.VideoOutputPath is not { Length: > 0 } path)
        {
            log.Info("VideoOutputPath is null or empty");
            return null;
        }

        log.Info($"Video output path: {path}, lessonId: {lessonId}");
        return Save(path, lessonId, manner: "");
    }

    /// <summary>Waits for the film and saves it. Null when nothing was saved.</summary>
    public async Task<string?> StopAndSaveAsync(string? lessonId)
    {
        const string Manner = " (async)";
        if (Stop(nameof(StopAndSaveAsync), Manner) is not { } recorder)
            return null;

        string? path = null;
        try
        {
            path = await recorder.GetVideoOutputPath();
            log.Info($"Async VideoOutputPath: {path}");
        }
        catch (IOException failure)
        {
            log.Info($"GetVideoOutputPath failed: {failure.Message}");
        }

        if (!string.IsNullOrEmpty(path))
            return Save(path, lessonId, Manner);

        log.Info("StopAndSaveAsync: VideoOutputPath is null or empty");
        return null;
    }

    static ScreenRecorder? Stop(string caller, string manner)
    {
        var recorder = ScreenRecorder.Instance;
        log.Info(recorder switch
        {
            null => $"Cannot stop recording: {NoRecorder}",
            { IsRecording: true } => $"Stopping video recorder{manner}",
            _ => $"Recorder was not recording when {caller} called",
        });
        recorder?.StopRecording();
        return recorder;
    }

    static string? Save(string path, string? lessonId, string manner)
    {
        try
        {
            var saved = SaveVideoToPlatform(path, lessonId);
            log.Info($"Video saved successfully to: {saved}");
            return saved;
        }
        catch (Exception failure)
        {
            log.Info($"Failed to save video{manner}: {failure.Message}");
            Log.Exception(failure);
            SpeakingNotice.Show(SpeakingNotice.FilmNotSaved);
            return null;
        }
    }
}

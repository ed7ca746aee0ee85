/*
 * Fetches the subtitles of the present video when the child first asks for them, and switches them
 * on and off. Setup has to run for each video: it cancels the old download, resets the state and
 * hides the controls if no address is found. A click then turns the subtitles off, applies the
 * cached text or downloads it. Both kinds of text pass through ApplySubtitles, which checks the
 * cues and loads them into the player. The fields isOn, isDownloading and cachedSrt decide what
 * the next click does.
 */
using Pivran.Tracking;
using static Pivran.Manager.Video.VideoSubtitleResolver;

namespace Pivran.Manager.Video;

/// <summary>
/// The subtitle switch on the control bar. It downloads the file at first use. Whatever fails is reported to the host and
/// leaves the subtitles off; the film plays on.
/// </summary>
public sealed class VideoSubtitleController : Component
{
    static readonly TaggedLog log = new("[VideoSubtitle]");

    [Scene] SceneObject root;
    [Scene] TrackableButton button;
    [Scene] Image? switchImage;
    [Scene] Sprite? spriteOn, spriteOff;
    [Scene] VideoPlayer? mediaPlayer;
    [Scene] SubtitleTextView textView;
    [Scene] SceneObject timelineRect, timeTextRect;

    /// <summary>The room that the bar makes for the switch.</summary>
    [Scene] float reservedWidth = 112;

    /// <summary>
    /// The cached text belongs to the video of the last Setup. It is null before the first download
    /// and again after a text could not be applied.
    /// </summary>
    string? subtitleUrl, videoId, cachedSrt;
    bool isOn, isDownloading, layoutShifted;

    /// <summary>The last load found no subtitle track on the player.</summary>
    bool playerChuaSanSang;
    CancellationTokenSource? downloadCts;

    public bool IsAvailable => !string.IsNullOrEmpty(subtitleUrl);

    public void Setup(string? subtitlesJson, string? countryCode, string? id)
    {
        // A cancelled download returns without touching the flags, so they are reset below.
        CancelDownload();
        videoId = id;
        cachedSrt = null;
        isOn = isDownloading = false;
        subtitleUrl = ResolveUrl(subtitlesJson, countryCode, id);
        ShowControls(IsAvailable);
        if (!IsAvailable)
            return;

        // The language decides how SetText breaks lines, so it is passed on before any cue can be
        // shown.
        TryGetSubtitleLanguage(countryCode, out var language);
        textView.SetSubtitleLanguage(language);
        // A download cancelled halfway has left the button disabled.
        button.interactable = true;
        ShiftControlsLayout();
        ApplyVisual();
        log.Info($"videoId={id}: có phụ đề, url={subtitleUrl}");
    }

    public void OnButtonClicked()
    {
        // The button is disabled during a download, but this method is public and can be called
        // without it.
        if (isDownloading)
            return;

        if (isOn)
            TurnOff();
        else if (cachedSrt is not null)
            ApplySubtitles(cachedSrt);
        else
            DownloadAndTurnOnAsync(videoId, subtitleUrl ?? "").Forget();
    }

    protected override void OnWake()
    {
        mediaPlayer ??= Owner.GetInParents<VideoPlayer>();
        button.OnClick += OnButtonClicked;
        // The switch stays hidden until Setup finds an address.
        ShowControls(false);
    }

    protected override void OnDestroy()
    {
        button.OnClick -= OnButtonClicked;
        CancelDownload();
    }

    void ShowControls(bool shown)
    {
        root.SetActive(shown);
        // Empties the text on showing and on hiding, so no line of an earlier video remains.
        textView.Clear();
        textView.Owner.SetActive(shown);
    }

    /// <summary>
    /// The id and address are arguments because Setup may change the fields during the download,
    /// and the measurement and the log must stay with the video they began with.
    /// </summary>
    async Task DownloadAndTurnOnAsync(string? id, string url)
    {
        SetDownloading(true);
        var operation = TarnelOperationScope.Start(Operation, ContentType, id);
        // Disposes of the source that an earlier, finished download has left in the field.
        CancelDownload();
        downloadCts = new();
        WebGet answer;
        try
        {
            answer = await WebGet.Fetch(url, downloadCts.Token);
        }
        catch (OperationCanceledException)
        {
            // Whoever cancelled has reset the switch, which may be downloading for the next video by now.
            operation.Abandon("closed_while_downloading");
            return;
        }

        SetDownloading(false);
        // An answer that succeeded but holds no text counts as a failed download.
        if (answer is { IsSuccess: true, Text: { Length: > 0 } srt })
        {
            // Measures the download alone. If the text proves unusable afterwards, ReportFailure
            // starts a separate operation for that.
            operation.Succeed(answer.Bytes.Length);
            // Cached before it is applied, because ApplySubtitles empties the cache again when it
            // cannot use the text.
            ApplySubtitles(cachedSrt = srt);
            return;
        }

        var error = answer.IsSuccess ? "file rỗng" : $"{answer.Outcome} ({answer.Status}) {answer.Error}";
        log.Error($"videoId={id}: tải phụ đề hỏng, bỏ qua. url={url} lỗi={error}");
        operation.Fail("error", error, "download_failed");
        ApplyVisual();
    }

    void SetDownloading(bool downloading)
    {
        isDownloading = downloading;
        button.interactable = !downloading;
    }

    void CancelDownload()
    {
        downloadCts?.Cancel();
        downloadCts?.Dispose();
        downloadCts = null;
    }

    void ApplySubtitles(string srt)
    {
        // One valid cue is enough. A cue from 00:00:05,000 to 00:00:05,000 does not count, as its
        // end must be later than its start.
        if (!SubtitleSrtCheck.HasUsableCue(srt))
        {
            ReportFailure("validate_srt", "file .srt không có cue nào dùng được (sai định dạng mốc thời gian?)");
        }
        else if (TryLoadIntoPlayer(srt))
        {
            isOn = true;
            ApplyVisual();
            return;
        }
        else if (playerChuaSanSang)
        {
            ReportFailure("player_not_ready", "MediaPlayer.Subtitles chưa sẵn sàng");
        }
        else
        {
            ReportFailure("parse_srt", "LoadSubtitlesSRT trả về false");
        }

        // Drops the text after each of the three failures, so the next click downloads it again
        // and does not repeat the same attempt.
        cachedSrt = null;
        TurnOff();
    }

    void TurnOff()
    {
        isOn = false;
        // Replaces the loaded cues with an empty text and ignores the result, as there may be no
        // track. It also overwrites playerChuaSanSang, so ApplySubtitles has to read that flag
        // before it calls TurnOff.
        TryLoadIntoPlayer("");
        textView.Clear();
        ApplyVisual();
    }

    bool TryLoadIntoPlayer(string srt)
    {
        try
        {
            // A missing player and a missing track look the same here. If the load itself throws,
            // the flag is already false and the failure is reported as parse_srt.
            var track = mediaPlayer?.Subtitles;
            playerChuaSanSang = track is null;
            return track?.LoadSubtitlesSRT(srt) ?? false;
        }
        catch (Exception error)
        {
            log.Error($"videoId={videoId}: nạp phụ đề vào player lỗi. {error.Message}");
            return false;
        }
    }

    /// <summary>The tracking label names what the next click does.</summary>
    void ApplyVisual()
    {
        // Without a sprite for the new state the image stays as it is, but the label still
        // changes.
        if ((isOn ? spriteOn : spriteOff) is { } look)
            switchImage?.Sprite = look;
        button.ElementLabel = isOn ? "sub_off" : "sub_on";
    }

    void ReportFailure(string failedStep, string message)
    {
        log.Error($"videoId={videoId}: {failedStep} - {message}. url={subtitleUrl}");
        // The operation is started and failed in one go, only to carry the report.
        SendReport(videoId, id => TarnelOperationScope.Start(Operation, ContentType, id).Fail("error", message, failedStep));
    }

    void ShiftControlsLayout()
    {
        if (layoutShifted || reservedWidth <= 0)
            return;

        // Setup runs for each video and the shift is relative: without the flag, a width of 112
        // would become 224 at the second video.
        layoutShifted = true;
        timelineRect.OffsetMax -= new Vector2(reservedWidth, 0);
        timeTextRect.AnchoredPosition -= new Vector2(reservedWidth, 0);
    }
}
